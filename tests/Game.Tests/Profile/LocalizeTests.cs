using System.Text;

namespace Vantor.Game.Tests;

public class LocalizeTests
{
    static void Load(params string[] lines) => LocalizeUtils.load(Encoding.UTF8.GetBytes("header;ignored\n" + string.Join('\n', lines)));

    [Fact]
    public void Texts_lists_and_unknown_keys_are_found_by_name()
    {
        Load("ui_close;Close", "skinName[3];Ghost", "weaponNames[1];\"A \"\"big\"\" gun; really\"", "own_key;one\\ntwo", "no separator", "");
        Assert.Equal("Close", Localize.ui_close);
        Assert.Equal(["", "", "", "Ghost"], Localize.skinName);
        Assert.Equal("A \"big\" gun; really", Localize.T("weaponNames[1]"));
        Assert.Equal("one\ntwo", Localize.T("own_key"));
        Assert.Equal(("nobody_knows", "header"), (Localize.T("nobody_knows"), Localize.T("header")));
        Assert.Equal("otherwise", Localize.T("nobody_knows", "otherwise"));
        Assert.Throws<KeyNotFoundException>(() => Localize.T("skinName[9]"));

        Load("mode_lock;Locked");
        Assert.Equal(("Close", "Locked"), (Localize.ui_close, Localize.T("mode_lock")));
    }

    [Fact]
    public void A_damaged_file_replaces_no_list()
    {
        Load("skinName[0];First");
        Assert.Throws<FormatException>(() => Load("skinName[0];Second", "x;\""));
        Assert.Throws<FormatException>(() => Load("skinName[2000000000];x"));
        Assert.Equal(["First"], Localize.skinName);
    }
}
