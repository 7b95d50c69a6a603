using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Name, health and magazine over an avatar.</summary>
public class PlayerStatusBar : Component
{
    public required WorldText playerName;
    public required GroundBar healthImage, weaponShootingCountImage;

    /// <summary>The colours of the magazine: as usual, and while it is filled.</summary>
    public Color[] color = [Color.Hex(0xF2F5F7), Color.Hex(0xFFB02E)];

    /// <summary>From behind a car one looks at others from close by: there they are drawn smaller, or a name would fill the screen.</summary>
    const float FullSizeFrom = 9, Smallest = 0.25f;

    PlayerScript? owner;
    float nameSize, barWidth;
    float reloadeingTime, reloadeingDelay = 1;
    Color side = Color.White;

    public void SetOwner(PlayerScript avatar)
    {
        owner = avatar;
        weaponShootingCountImage.Object.ActiveSelf = avatar.isLocal;
        playerName.Text = avatar.isLocal ? "" : avatar.playerName;               // nobody forgets his own
    }

    /// <summary>Shows a name and a health for somebody who is no avatar, such as a dummy.</summary>
    public void Show(string name, float health)
    {
        (playerName.Text, healthImage.Value) = (name, health);
        weaponShootingCountImage.Object.ActiveSelf = false;
    }

    /// <summary>Fills the magazine's strip within this time; 0 ends that.</summary>
    public void Reloading(float reloadTime) => (reloadeingDelay, reloadeingTime) = (Math.Max(reloadTime, 0.01f), Time.Now + reloadTime);

    /// <summary>Sets the colour of the side on bar and ring.</summary>
    public void SetDetector(Color color) => healthImage.Color = side = color;

    protected override void OnCreate() => (nameSize, barWidth) = (playerName.Size, healthImage.Width);

    void Fit(float distance)
    {
        var share = Math.Clamp(distance / FullSizeFrom, Smallest, 1);
        (playerName.Size, healthImage.Width) = (nameSize * share, barWidth * share);
    }

    protected override void OnUpdate()
    {
        if (owner is not { } avatar) return;
        if (Zolt.BCS?.ps is { cameraComp: { } eye }) Fit(Vector3.Distance(eye.Transform.Position, Transform.Position));
        healthImage.Value = avatar.health / (float)Math.Max(1, avatar.maxHealth);
        if (!avatar.isLocal) return;
        healthImage.Color = avatar.vitals.IsDying ? Theme.Current.Danger : side;
        var left = reloadeingTime - Time.Now;
        weaponShootingCountImage.Color = color[left > 0 ? 1 : 0];
        weaponShootingCountImage.Value = left > 0 ? 1 - left / reloadeingDelay
            : avatar.weaponGOScript is { clipSize: > 0 } weapon ? weapon.clips / weapon.clipSize : 1;
    }
}
