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

    /// <summary>They come from the pool again and again; each time they must be seen, and each time they must end.</summary>
    [Fact]
    public void Effects_end_by_themselves()
    {
        Assets.Load<Template>("Assets3")?.Spawn();
        var effects = Zolt.ASS3 ?? throw new InvalidOperationException("The effects did not come.");
        foreach (var template in new[] { effects.sparksGroundBullet, effects.sparksMetal, effects.bloodSplash, effects.bloodGibs, effects.explosion, effects.flagCapturedEffect }.OfType<Template>())
            for (var use = 0; use < 2; use++)
            {
                var effect = CachedObject.Instantiate(template, default, System.Numerics.Quaternion.Identity);
                Runtime.Frame(0.02f);
                Assert.All(effect.AllBelow<ParticleEmitter>(), cloud => Assert.True(cloud.Count > 0, effect.Name));
                for (var frame = 0; frame < 40; frame++) Runtime.Frame(0.1f);
                Assert.False(effect.Active, effect.Name);
            }
    }
}
