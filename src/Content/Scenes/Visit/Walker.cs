using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Walks a figure with WASD or the arrows and tells its animator how fast; a test figure for scenes without a battle.</summary>
public sealed class Walker : Component
{
    const float Speed = 5, Gravity = 15, TurnSpeed = 720;

    float falling;
    float heading;

    protected override void OnUpdate()
    {
        if (Object.Get<CharacterController>() is not { } controller) return;
        var way = Input.Typing ? Vector3.Zero : new Vector3(Input.Axis("Horizontal"), 0, Input.Axis("Vertical"));
        if (way != Vector3.Zero)
        {
            way = Vector3.Normalize(way);
            heading += Math.Clamp(Angles.Difference(heading, Angles.YawOf(way)), -TurnSpeed * Time.Delta, TurnSpeed * Time.Delta);
            Transform.LocalAngles = new Vector3(0, heading, 0);
        }
        falling = controller.Grounded ? 1 : falling + Gravity * Time.Delta;
        controller.Move((way * Speed - Vector3.UnitY * falling) * Time.Delta);
        var pace = (controller.Velocity with { Y = 0 }).Length();                // nobody marches against a wall
        if (Object.GetBelow<Animator>() is not { } figure) return;
        figure.Set("speed", pace);
        figure.Set("Z", pace);
    }
}
