using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The voice of a weapon that a monster carries: one while it waits, another as it strikes.</summary>
public class MonsterWeaponScript : Component
{
    public SoundClip? idle, attack;

    protected override void OnStart() => IdleWeapon();

    void IdleWeapon() => Play(idle);

    /// <summary>From its monster, with each blow.</summary>
    [Hears(Messages.MonsterStrikes)]
    public void AttackWeapon()
    {
        Play(attack);
        CancelCall(nameof(IdleWeapon));
        Call(nameof(IdleWeapon), attack?.Length ?? 0);
    }

    void Play(SoundClip? clip)
    {
        if (Object.Get<SoundSource>() is not { } voice) return;
        (voice.Clip, voice.Loop) = (clip, true);
        voice.Play();
    }
}
