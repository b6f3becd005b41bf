using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Warns in a season's last week that it ends.</summary>
public class PTokenExpirePromptUINew : UIEventListener, IExample
{
    public Text m_TimeText;

    /// <summary>By the whole days that are left; its pictures also count the day that has begun, as the lobby does.</summary>
    public UIStateImage m_Day;

    /// <summary>What a player without the pass is about to miss.</summary>
    public PTokenHideAwardPanel m_HideAwards;

    IEnumerable<ExampleState> IExample.States => [new("paid", () => m_HideAwards.Owner.SetActive(false))];

    public override void OnEnterUI(int param)
    {
        Show(Settings?.pTokenTime?.endDate ?? 0);
        m_HideAwards.Owner.SetActive(!HasPass);
    }

    void Show(int end)
    {
        m_TimeText.Value = UITimeText.FormatDate(end + UtcTimeStamp.DAYSECOND, "{0}.{1}");
        m_Day.State = Math.Clamp(UITimeText.GetDay(end - UtcTimeStamp.Now), 0, m_Day.m_Sprites.Count - 1);
    }

    void IExample.ShowExample() => Show(UtcTimeStamp.GetDayBegin(UtcTimeStamp.Now) + 4 * UtcTimeStamp.DAYSECOND - 1);
}
