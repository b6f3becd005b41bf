using System.Globalization;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of the endless mode, with the best score of this device.</summary>
public class InfiniteMode : GameModeElement
{
    const string c_Click = "47";

    public static string BestScoreText =>
        StringUtility.Format(Localization.InfiniteHighScore, Store.Get(InGameOverInfiniteUI.HistoryKey, 0).ToString("N0", CultureInfo.InvariantCulture));

    /// <summary>On the lobby's plate it is entered before it first takes its mode's face, which has no words of its own.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        m_Tip.Value = BestScoreText;
    }

    public override void OnEnterUI()
    {
        m_Tip.Value = BestScoreText;
        Owner.SetActive(true);
        GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        ReportClickEvent(c_Click);
        if (CheckGrade(GamePlayMode.INFINITE, UnlockGrade, SpecialGameType.DEFAULT)) EnterMainGame.Inst?.StartInfinite(PlayerInfo?.publicInfo?.name ?? "");
    }
}
