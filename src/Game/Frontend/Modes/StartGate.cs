using GameMessages;

namespace Game;

/// <summary>What every start button goes through: a match or room of the player that still runs comes before a new one.</summary>
public static class StartGate
{
    /// <summary>Asks the server whether one runs. If so the player is offered to go back to it, otherwise <paramref name="start"/> follows.</summary>
    /// <param name="mode">What is to be played; <see cref="GamePlayMode.NONE"/> for a page or room of no mode in particular.</param>
    /// <param name="start">Without it a match of the mode starts.</param>
    /// <param name="variant">Of the mode.</param>
    /// <param name="whyLocked">Answers the tip that says why the player can't start now, such as a grade or an opening time, or null.</param>
    public static void Pass(GamePlayMode mode, VoidCallback? start = null, SpecialGameType variant = SpecialGameType.DEFAULT,
        Func<string?>? whyLocked = null)
    {
        LocalPlayerDatabase.RefreshIngameStatus(() =>
            GameLobbyUI.TryContinueIngame(mode, Start, GameLobbyUI.OnAutoStartGame, GameLobbyUI.OnAutoMatch, null, null, variant));

        void Start()
        {
            if (whyLocked?.Invoke() is { } tip) UILobby.Current?.ShowTips(tip);
            else if (start != null) start();
            else EnterMainGame.Inst?.StartGame(mode);
        }
    }
}
