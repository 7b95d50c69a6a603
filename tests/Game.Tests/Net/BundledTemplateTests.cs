using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Avatars, weapons and monsters come with bundles, and rooms make them by name.</summary>
public sealed class BundledTemplateTests : IDisposable
{
    public BundledTemplateTests() => Runtime.Start(headless: true);

    public void Dispose() => Runtime.Stop();

    [Fact]
    public void A_room_makes_what_a_bundle_brought()
    {
        var (avatar, monster, tree) = (new Template(Root("avatar")), new Template(Root("monster")), new Template(new SceneObject("tree")));
        Scenes.Add(new SceneObject("Assets5") { Parts = { new AssetBundle5 { playerModel = avatar, relayObjects = [monster, tree] } } });
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("room", new());
        ContentServer.Until(() => Net.Client.InRoom);

        Assert.Equal("avatar", Net.Instantiate("avatar", Vector3.One, Quaternion.Identity)?.Name);
        Assert.Equal("monster", Net.InstantiateForRoom("monster", Vector3.One, Quaternion.Identity)?.Name);
        Assert.Null(Net.Instantiate("tree", Vector3.One, Quaternion.Identity));                  // has no view

        Runtime.Start(headless: true);                   // what was fetched ends with its run
        Assert.False(Net.Client.InRoom);
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("room", new());
        ContentServer.Until(() => Net.Client.InRoom);
        Assert.Null(Net.Instantiate("avatar", Vector3.One, Quaternion.Identity));
    }

    static SceneObject Root(string name) => new(name) { Parts = { new NetView() } };
}
