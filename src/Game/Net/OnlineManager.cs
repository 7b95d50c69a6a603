using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Leads from the menu to other players, and into every room. One way is followed at a time; its waiting window ends it.</summary>
public sealed partial class OnlineManager : Component
{
    enum Process { none, play, matchMake }

    Process _process;
    Routine? _routine;

    public static OnlineManager? instance { get; private set; }

    /// <summary>Shown while the player waits; closing it gives up.</summary>
    public required ModalChild popup;

    /// <summary>A room that cannot be entered is no end: another one is looked for.</summary>
    public bool isMatching => _process == Process.matchMake;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        popup.onClose = EndAllActivity;
        // The manager first: it leaves a room that nobody waits for any more before the application enters its battle.
        Net.SetTargets(Zolt.OH is { } application ? [Object, application.Object] : [Object]);
        ConnectSilent();
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    /// <param name="breaknow">The way that was followed until now is left.</param>
    public void StartProcess(IEnumerator cr, bool breaknow)
    {
        if (breaknow) _routine?.Stop();
        _routine = Run(cr);
    }

    void Begin(Process process)
    {
        _process = process;
        popup.Object.ActiveSelf = true;
    }

    /// <summary>Gives up every way into a room and goes back to the menu. A room that was entered keeps the player's seat for a while.</summary>
    public void EndAllActivity()
    {
        if (Net.Client.InRoom) Net.Client.Leave(becomeInactive: true);
        End();
    }

    void End()
    {
        StopAll();
        _process = Process.none;
        popup.Object.ActiveSelf = false;
    }

    // ---- how a way ends ----

    void OnJoined()
    {
        NoteInvitation();
        if (_process == Process.none) Net.Client.Leave();
        else popup.Object.ActiveSelf = false;
    }

    void OnJoinFailed(Failure failure)
    {
        // Or somebody's room with the title of a war would keep a clan from it, also one that no list shows: its name was to be that of a new room.
        // Whoever has typed a wrong word himself is still led there.
        if (failure.Code != FailureCode.TooOften && (makes || failure.Code == FailureCode.WrongWord && knockedAt == found)) avoided.Add(knockedAt);
        var search = isMatching && failure.Code != FailureCode.TooOften;
        End();
        if (search) LookElsewhere();
    }

    void OnCreateFailed(Failure failure) => End();
}
