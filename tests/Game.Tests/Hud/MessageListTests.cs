using Vantor.Engine;
using Vantor.Engine.Ui;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class MessageListTests
{
    readonly SceneObject[] rows = [Kit.Box("1", 0, 0, 0, 30), Kit.Box("2", 0, 0, 0, 30)];
    readonly GameParamsScript profile = new() { messageTime = 1 };

    public MessageListTests()
    {
        Runtime.Start(headless: true);
        foreach (var row in rows)
        {
            row.ActiveSelf = false;
            row.Add(Kit.Text("text", "", 0, 0));
        }
        Scenes.Add(new SceneObject("profile") { Parts = { profile } });
        Scenes.Add(new SceneObject("messages")
        {
            Parts = { new MessageList { boxes = [.. rows.Select(row => row.Get<Sprite>()!)], labels = [.. rows.Select(row => row.Children[0].Get<Label>()!)] }, rows },
        });
    }

    string[] Shown => [.. rows.Where(row => row.Active).Select(row => row.Children[0].Get<Label>()!.Text)];

    [Fact]
    public void The_newest_stand_on_top_until_their_time_is_over()
    {
        profile.printMessage("first", Color.Red);
        Frames(25);
        profile.printMessage("second", Color.White);     // a white one stays twice as long
        profile.printMessage("third", Color.Red);
        Frames(1);
        Assert.Equal(["third", "second"], Shown);
        Frames(51);
        Assert.Equal(["second"], Shown);
        Frames(51);
        Assert.Empty(Shown);
    }
}
