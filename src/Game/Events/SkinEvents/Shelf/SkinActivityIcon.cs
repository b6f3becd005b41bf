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
        // The page's record tells from its first opening on, and is older than the match that the player comes from.
        if (SkinActivity != null) RefreshSkinActivity();
    }
}
