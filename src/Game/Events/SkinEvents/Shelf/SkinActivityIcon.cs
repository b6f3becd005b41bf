using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to one phase of the skin event, with the time that is left.</summary>
public abstract class SkinActivityIcon : Component
{
    public SceneObject m_RedPoint;
    public Text m_TimerTxt;

    protected abstract bool IsOpen { get; }
    protected abstract bool HasNews { get; }
    protected abstract int SecondsLeft { get; }

    public virtual void TryShow()
    {
        Owner.SetActive(IsOpen);
        if (Owner.ActiveSelf) RefreshRedPointUI();
    }

    public void RefreshRedPointUI()
    {
        m_RedPoint.SetActive(HasNews);
        m_TimerTxt.Value = SecondsLeft < 0 ? Localization.ActivityTooLate
            : StringUtility.Format(Localization.TipsRemainTime, UITimeText.GetShortTime(SecondsLeft));
    }

    protected override void OnStart() => TryShow();

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnSkinActivityChanged, RefreshRedPointUI);
        this.WhileShown().Listen(ref SkinActivityUI.OnRedPointChanged, RefreshRedPointUI);
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPointUI);
    }
}

public class SkinActivityUpIcon : SkinActivityIcon
{
    protected override bool IsOpen => GetSkinActivitState() == SkinActivitStates.UpFrame && PlayerInfo?.bestGrade >= Settings?.skinUpGrade;
    protected override bool HasNews => SkinActivityUI.RedPoint;
    protected override int SecondsLeft => GetSkinUpActivitRemainingTime();

    public void OnClick()
    {
        if (IsOpen) JumpModuleManager.Inst?.JumpModule(OpenModuleType.SkinActivityUp);
        ReportClickEvent("42");
    }
}

[PerLogin]
public class SkinActivityDownIcon : SkinActivityIcon
{
    public static bool HasPieceRestoreAwards;

    bool m_Asked;

    public static bool HasDownFramePieceRestoreAwards => SkinActivity?.downFrameInfo != null ? LocalPlayerDatabase.HasDownFramePieceRestoreAwards()
        : HasPieceRestoreAwards;

    protected override bool IsOpen => GetSkinActivitState() == SkinActivitStates.DownFrame && PlayerInfo?.bestGrade >= Settings?.skinDownGrade;
    protected override bool HasNews => HasDownFramePieceRestoreAwards;
    protected override int SecondsLeft => GetSkinDownActivitRemainingTime();

    /// <summary>The lobby calls this every second, so the record is asked for only once.</summary>
    public override void TryShow()
    {
        base.TryShow();
        if (!Owner.ActiveSelf || SkinActivity != null || m_Asked) return;
        m_Asked = true;
        RefreshSkinActivity();
    }

    public void OnClick()
    {
        if (IsOpen) JumpModuleManager.Inst?.JumpModule(OpenModuleType.SkinActivityDown);
    }
}
