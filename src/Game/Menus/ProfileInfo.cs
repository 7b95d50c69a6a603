using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's id on his platform.</summary>
public sealed class ProfileInfo : Component
{
    public required Label uid;

    protected override void OnStart() => uid.Text = $"UID: {Zolt.SN?.playerUID}";
}
