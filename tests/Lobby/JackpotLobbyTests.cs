/*
 * Plays the jackpot's lobby side through its pages: giving beans, turning the wheel, and the
 * notice of a free turn. Both tests reach the rooms by a jump and two presses, and wait on the
 * page or on the data in LocalPlayerDatabase before the next press, since answers arrive later.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>What the jackpot offers between its matches.</summary>
public class JackpotLobbyTests : LobbyTest
{
    [Fact]
    public void Who_has_played_enough_turns_a_wheel_once_and_gives_beans_to_others()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(GameMessages.OpenModuleType.MoreGameMode);
        Press("ModeJackpot");
        Press("Go");
        Until("the rooms are there", static () => OnTop<JackpotRoomsUI>() != null && LocalPlayerDatabase.JackpotWheelInfo != null);
        Press("GiveBtn");
        Until("the beans are given", static () => LocalPlayerDatabase.JackpotInfo is { giveCnt: 1 });

        // This wheel is still closed to the player, so the press brings only a tip.
        Press("Supremacy");
        Assert.NotNull(Tip);
        Press("Normal");
        Until("the wheel is there", static () => OnTop<JackpotAwardUI>() != null);
        Press("Turn");
        Until("the prize is shown", static () => OnTop<CommonRewardPopupUI>() != null);
        Until("it was the only turn", static () => LocalPlayerDatabase.JackpotWheelInfo is { normalStatus: 2 });
        Lobby.GoBack();
        Wait(1);
        // The turn is spent, so this press must not win again. The count of wins below shows that
        // only the first one did.
        Press("Turn");
        Wait(1);
        Assert.Single(Me.Wins(Me.Always("JackpotWheel0")));
    }

    [Fact]
    public void The_free_turn_is_told_of_once()
    {
        EnterLobby();
        // With this value false the notice is still due, and it comes up on the way to the rooms.
        LocalPlayerDatabase.GuideValues![132] = false;
        JumpModuleManager.Inst!.JumpModule(GameMessages.OpenModuleType.MoreGameMode);
        Press("ModeJackpot");
        Press("Go");
        Until("it is told", static () => OnTop<CommonRewardPopupUI>() != null);
        Lobby.GoBack();
        Until("the rooms are there", static () => OnTop<JackpotRoomsUI>() != null);
        SceneObject entry = OnTop<JackpotRoomsUI>()!.Owner.GetBelow<JackpotAwardEntry>()!.Owner;
        // Switching the entry off and on shows it anew. The notice must stay away while the effect
        // on the entry remains.
        entry.SetActive(false);
        entry.SetActive(true);
        Wait(1);
        Assert.Equal((false, true), (OnTop<CommonRewardPopupUI>() != null, entry.Get<JackpotAwardEntry>()!.m_GuideEffect.Active));
    }
}
