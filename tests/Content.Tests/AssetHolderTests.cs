using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class AssetHolderTests : IDisposable
{
    public AssetHolderTests()
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        GameContent.Register("Town");
    }

    public void Dispose() => Runtime.Stop();

    [Fact]
    public void What_has_a_number_has_a_picture()
    {
        Assets.Load<Template>("Assets2")?.Spawn();
        var icons = Zolt.ASS2 ?? throw new InvalidOperationException("The icons did not come.");
        foreach (var list in new[] { icons.gameItemsTex, icons.specItemsInvTex, icons.inventarSkinsTex, icons.inventarClothesHeadTex, icons.bonusTex, icons.moneyIcon })
        {
            Assert.NotEmpty(list);
            Assert.DoesNotContain(null, list);
        }
        Assert.DoesNotContain(null, new[] { icons.frags, icons.kills, icons.mission });
        Assert.Equal(Table.Read("ranks").Rows.Count + 1, icons.ligaTex.Length);
    }
}
