using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests about starts at which something goes wrong.</summary>
public abstract class TroubledStartTest : PlayingTest
{
    /// <summary>Answers each box with its no, which tries again, until the lobby has been left in peace for a second.</summary>
    protected void PlayUntilCalm(string what, int spoiled = 0)
    {
        double calmSince = Clock.RealTime;
        Until($"the lobby is calm after {what}", () =>
        {
            if (Servers.Faults[spoiled] is { } fault && Servers.Faults.Asked.Contains(spoiled))
            {
                Servers.Faults.Clear();
                if (fault.Kind == FaultKind.Delay) Step(2, 16);
            }
            // The player reads a box before answering, while the loading goes on.
            if (UILobby.Current?.CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false } box && Clock.FrameCount % 40 == 0) box.OnCancel();
            if (UILobby.Current is not { IsInLobby: true, HasMessageBox: false } || GameHttpManager.Inst is not { IsIdle: true })
                calmSince = Clock.RealTime;
            return Application.Quitting || Clock.RealTime - calmSince > 1;
        }, 90);
    }
}
