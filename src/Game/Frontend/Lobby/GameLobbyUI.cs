using GameMessages;

namespace Game;

/// <summary>The lobby. It shows nothing yet.</summary>
public partial class GameLobbyUI : GameNetBehaviour
{
    static GameLobbyUI? s_Inst;
    public static GameLobbyUI? Inst => s_Inst.IfAlive();

    /// <summary>Asks for everything that changes with the server's day, the settings last.</summary>
    public void RefreshOverDayInfo(VoidCallback? onSuccess) => LocalPlayerDatabase.RefreshSettings(() => LocalPlayerDatabase.RefreshPlayerInfo(() =>
    {
        OverDayChecker.Inst?.StartTimer();
        onSuccess?.Invoke();
    }));

    /// <summary>Refreshes what the home shows and lets notices and greetings follow.</summary>
    public void TryPopupDialogs() { }
    public void RefreshGameCacheData() { }
    public void TryPopupNotice() { }
    public void CheckUIStatus() { }
    public void SetGuideState() { }
    public void UpdateSettings() { }
    public void CheckMailStatus() { }
    public void CheckRandomStore() { }

    // Ways into a match. They need no lobby.
    public static void OnStartGameClicked() { }
    public static void OnStartMessGameClicked() { }
    public static void OnStartBattleRoyaleClicked() { }
    public static void OnStartSingleArenaClicked() { }
    public static void TryOpenCustomRoomList() { }

    /// <summary>
    /// Leads back to a match or room of the player that still runs, or asks whether to; <paramref name="OnNoIngame"/> follows when there is
    /// none. -1 stands for no mode in particular.
    /// </summary>
    public static void TryContinueIngame(GamePlayMode gamePlayMode, VoidCallback? OnNoIngame, VoidCallback? OnPopupYes, VoidCallback? OnMatchPopupYes,
        VoidCallback? OnPopupNo, VoidCallback? OnMatchPopupNo, SpecialGameType specType) => OnNoIngame?.Invoke();
    public static void OnAutoStartGame() { }
    public static void OnAutoMatch() { }
    public static void OnStartGameTimeOut(GamePlayMode mode, int roomID) { }
    public static void StopRetry() { }

    protected override void OnCreated() => s_Inst = this;
}
