using GameMessages;

namespace Game;

/// <summary>The usual icon of an event: the settings say when it is there, and the modules' states when it has a red point.</summary>
public abstract class EventDoor : ActivityBaseButton
{
    public SceneObject m_RedPoint;

    /// <summary>When the event runs, and from which grade.</summary>
    protected abstract (ActivityTime? Time, int Grade) Gate(HttpResponseSettings settings);
    protected abstract bool HasNews(ModuleStatusTip states);

    /// <summary>Asked when it is pressed. Once the event is over, a tip says so, and the icon goes.</summary>
    protected bool StillRuns()
    {
        if (LocalPlayerDatabase.Settings is { } settings && TimeWindow.Of(Gate(settings).Time, Includes.Begin).IsOpen) return true;
        UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        Hide();
        return false;
    }

    protected virtual void RefreshUI() => m_RedPoint.SetActive(ModuleStatusTip.Inst is { } states && HasNews(states));

    protected override void OnCreated() => LookDaily(() =>
    {
        (ActivityTime? time, int grade) = LocalPlayerDatabase.Settings is { } settings ? Gate(settings) : default;
        TryShowButton(time, grade, 0);
    });

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
}
