namespace Game;

/// <summary>The lobby. It shows nothing yet.</summary>
public class GameLobbyUI : Component
{
    static GameLobbyUI? s_Inst;
    public static GameLobbyUI? Inst => s_Inst.IfAlive();

    /// <summary>Asks for everything that changes with the server's day, the settings last.</summary>
    public void RefreshOverDayInfo(VoidCallback? onSuccess) => LocalPlayerDatabase.RefreshSettings(() => LocalPlayerDatabase.RefreshPlayerInfo(() =>
    {
        OverDayChecker.Inst?.StartTimer();
        onSuccess?.Invoke();
    }));

    public void OnStartGameClicked() { }

    protected override void OnCreated() => s_Inst = this;
}
