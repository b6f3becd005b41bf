/*
 * Leads from a match back to the home as a chain of callbacks: each method decides from what the
 * match left behind whether a page is due, and passes on the callback that holds the rest of the
 * way. DoStart hands OpenFirstPage to TryGradeSummary, so the grade summary comes before the page
 * of the mode. OpenFirstPage in turn mostly passes TryPopupDialogs, so notices come last. A
 * callback that is dropped ends the chain, and the notices don't appear.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The pages that follow a match. Each goes on when its page is closed, or at once when none opens.
public partial class GameLobbyUI
{
    public void TryGradeSummary(VoidCallback? onFinished)
    {
        if (GradeSummaryInfo is not { isValid: not 0 } summary)
        {
            onFinished?.Invoke();
            return;
        }
        // Cleared before the page opens, so a later call, such as the one on the server's new day,
        // doesn't show the same summary again.
        summary.isValid = 0;
        GoTo(m_GradeSummaryUI, onFinished);
    }

    static void GoTo(UIPage? page, VoidCallback? onFinished) => ModuleStatusTip.GoOnAfter(() =>
    {
        if (page != null) UILobby.Current?.GoToPage(page);
    }, onFinished);

    /// <summary>Who only watched comes back to the page from which the match was opened.</summary>
    public void TryGoToUnionMatchRoomPage(VoidCallback? onFinished)
    {
        if (GameRuntimeMP.WitnessMode)
        {
            // The first of the two in the list decides. With neither listed, Find gives the enum's
            // default value.
            OpenModuleType page = GameRuntimeMP.RemainPageType.Find(static type => type is OpenModuleType.UnionMatchRoom or OpenModuleType.UnionMatch);
            if (page == OpenModuleType.UnionMatchRoom) GotoUnionMatchRoomPage(onFinished);
            else if (page == OpenModuleType.UnionMatch) GotoUnionMatchPage(onFinished);
            else onFinished?.Invoke();
        }
        else if (LocalDataCenter.InUnion)
            TryContinueIngame(GamePlayMode.NONE, () => GotoUnionMatchRoomPage(onFinished), OnAutoStartGame, OnAutoMatch, null, null, SpecialGameType.DEFAULT);
        else onFinished?.Invoke();
    }

    public void GotoUnionMatchRoomPage(VoidCallback? onFinished) => JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatchRoom, onFinished);
    public void GotoUnionMatchPage(VoidCallback? onFinished) => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.UnionMatch, onFinished);

    /// <summary>To the page of the mode that was played.</summary>
    public void TryGoToMessPage(VoidCallback? onFinished, VoidCallback? onShow) =>
        JumpModuleManager.Inst?.JumpModule(GameRuntimeMP.Mode.Module, onFinished, onShow);

    public void TryGoToPotentialFriends(VoidCallback? onFinished)
    {
        // The page needs both a finished match and at least one candidate; with a count of 0 the
        // object is dismissed and the chain goes on.
        if (PotentialFriends.Inst is { gameOver: true, count: > 0 } friends)
        {
            friends.OpenPage(onFinished);
            return;
        }
        PotentialFriends.Inst?.Dismiss();
        onFinished?.Invoke();
    }

    /// <summary>
    /// Back to the team's room. Without one it opens the page where rooms are made,
    /// with <paramref name="from"/> 1 that of the battle royale.
    /// </summary>
    public void TryGoToTeamPage(TeamplayRoomContext? context, int from, VoidCallback? onFinished)
    {
        if (!context.Alive())
        {
            if (from == 1) JumpModuleManager.Inst?.JumpModule(OpenModuleType.TeamBRRoom, onFinished, null, (int)Variant);
            else StartGameUIDemo.ShowTeamPage(onFinished, static () => TeamplayRoomUI.Shown?.ComeFromMatch());
        }
        else if (context.memberLookup.ContainsKey(LocalDataCenter.MyRoleID)) context.SubmitTeamplayFinished(room =>
        {
            // The answer comes later, when the room may be gone; then there is no page whose
            // closing could call onFinished.
            if (!room.Alive())
            {
                onFinished?.Invoke();
                return;
            }
            room.ComeFromMatch();
            room.page.OnCloseOnce += onFinished;
        });
        else UILobby.Tell(Localization.TeamplayKickNotification, () =>
        {
            // Checked again because the context can end while the message is open.
            if (context.Alive()) context.Dismiss(0);
            onFinished?.Invoke();
        });
    }

    public void TryGoToJackpotPage(VoidCallback? onFinished)
    {
        Debugger.Log($"TryGoToJackpotPage {GameRuntimeMP.JackpotContinueLevel}");
        bool goesOn = GameRuntimeMP.JackpotContinueLevel != 0;
        GoTo(goesOn ? m_JackpotMatchUI : m_JackptRoomUI, onFinished);
        // Works only after GoTo, since it looks for the match page as the current one; if another
        // page is there, no start is requested.
        if (goesOn && UILobby.Current?.CurrentPage()?.Owner.Get<JackpotMatchUI>() is { } match) match.RequestJackpotStartGame(match.OnGoBack);
    }
}
