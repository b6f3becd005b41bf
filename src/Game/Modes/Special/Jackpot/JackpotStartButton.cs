using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of the jackpot. Who has never been there is told the rules first.</summary>
public class JackpotStartButton : GameModeElement
{
    public const string IntroGuideKey = "JackpotIntro";

    /// <summary>A level that switches the mode off.</summary>
    const int c_Never = 999;

    public UIPage m_JackpotRoomsUI;
    public UIPopup m_IntroPopup;

    public override void OnEnterUI()
    {
        Owner.SetActive(Settings?.jackpotUnlockLevel < c_Never);
        GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        if (Settings is not { } settings || !CheckLevel(m_GamePlayMode, settings.jackpotUnlockLevel)
            || !CheckGrade(m_GamePlayMode, UnlockGrade, SpecialGameType.DEFAULT)) return;
        StartGate.Pass(GamePlayMode.NONE, () =>
        {
            if (GetPrefValue(IntroGuideKey)) UILobby.Current?.GoToPage(m_JackpotRoomsUI);
            else UILobby.Current?.Popup(m_IntroPopup);
        });
    }
}
