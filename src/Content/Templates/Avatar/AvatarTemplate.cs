using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What a player or a bot is in a battle: a body to walk and aim with, and the eye that follows it.</summary>
public static class AvatarTemplate
{
    const float Radius = 0.35f, Skin = 0.03f;

    /// <summary>Where a shot begins: inside the own capsule, so that no wall fits between, and below the head of others.</summary>
    static readonly Vector3 muzzle = new(0, 1.05f, 0.3f);

    /// <summary>The foot of a flag that is carried.</summary>
    static readonly Vector3 back = new(0, 0.55f, -0.3f);

    public static Template Build()
    {
        var body = Body();
        var shotPoint = new SceneObject("shot point");
        shotPoint.Transform.LocalPosition = muzzle;
        var flagHolder = new SceneObject("flag holder") { Transform = { LocalPosition = back, LocalAngles = new(-15, 0, 0) } };
        var eye = new Camera { Enabled = false, Depth = 1, Mask = ~Layers.Mask(Layers.Ui, Layers.MenuRoom, Layers.FPSWeapon, Layers.Editor) };
        var follow = new SmoothFollow { Followed = body };
        var config = new PlayerConfig();
        var player = new PlayerScript
        {
            playerConfig = config,
            skin = body,
            bones = body,
            weaponObjHand = body.Find(ShownWeapon.Bone),
            shotPoint = shotPoint,
            flagHolder = flagHolder,
            cameraComp = eye,
            folow = follow,
            ragdoll = FallenFigure.Build("Characters/bare"),
            damagePopup = HitNumber.Build(),
            doRespawnedFX = BattleEffects.Arrival(),
            healingEffect = BattleEffects.Healing(),
            survivalRespawnPrefab = HelpMarker.Build(),
        };
        var sight = new PlayerSight { avatar = player };
        player.sight = sight;
        var bar = StatusBar.Build();
        player.playerStatusBar = bar.Get<PlayerStatusBar>();
        body.ActiveSelf = bar.ActiveSelf = false;        // it is drawn once before it knows whose it is
        var avatar = new SceneObject("avatar")
        {
            Layer = Layers.Player,
            Parts =
            {
                new NetView { IsPersonal = true },
                player,
                new CharacterController
                {
                    Radius = Radius, Height = config.height, Skin = Skin, Center = new Vector3(0, config.height / 2 + Skin, 0), PassesOthers = true,
                },
                body,
                shotPoint,
                flagHolder,
                bar,
                new SceneObject("camera rig") { Parts = { new SceneObject("camera") { ActiveSelf = false, Parts = { eye, follow, sight } } } },
            },
        };
        player.shootingSectorController = AimAid.Build(avatar);
        return new Template(avatar);
    }

    /// <summary>Has no looks of its own until it is dressed.</summary>
    public static SceneObject Body()
    {
        var body = Figure.Build("bare");
        foreach (var bone in body.AllBelow<MeshRenderer>()) AddHitZone(bone);
        body.Add(new DressScript());
        body.Add(new StepEaser());
        return body;
    }

    /// <summary>Adds the box that shots hit, as large as what is seen of the bone.</summary>
    static void AddHitZone(MeshRenderer bone)
    {
        if (bone.Mesh is not { } mesh) return;
        if (mesh.Bounds.Empty) mesh.RecalculateBounds();
        var box = new BoxCollider { Center = (mesh.Bounds.Min + mesh.Bounds.Max) / 2, Size = mesh.Bounds.Max - mesh.Bounds.Min };
        bone.Object.Add(new SceneObject("hit zone") { Layer = Layers.Bones, Parts = { box } });
    }
}
