/*
 * Covers the two popups around the end of a season: the forecast of the next one with its gift,
 * and the warning that the current one ends. The forecast draws from BRWaitingPeriodReward, which
 * Fetch fills once for this popup and for the lobby icon alike. OnReceive claims the gift within
 * the notice period, marks it as taken and tells the red points.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Announces the next season of the earlier pass, with a gift for the wait.</summary>
public class PTokenForecastUI : UIEventListener, IExample
{
    public SceneObject m_AwardView;
    public DropItemUI m_Item;

    public enum Gift { Receive, Received }

    public UIState<Gift> m_State;
    public Text m_SeasonTxt, m_TextM, m_TextD;

    string IExample.Event => "EarlierPass";

    /// <summary>From the answer on, the announced season is the player's.</summary>
    public static void Fetch(UIScope scope, VoidCallback onFetched) => scope.SendNoWait(new HttpRequestWaitingPeriodReward(), answer =>
    {
        // The answer must be stored before onFetched runs, because the callbacks read it from
        // there.
        BRWaitingPeriodReward = answer;
        Settings?.pTokenTime = answer.pTokenTime;
        PlayerInfo?.season = answer.season;
        onFetched();
    });

    public override void OnEnterUI(int param)
    {
        if (BRWaitingPeriodReward == null) Fetch(Opening, UpdateUI);
        // Runs at once even while the answer is awaited, so that the gift's state is hidden until
        // Fetch calls UpdateUI again.
        UpdateUI();
    }

    public void UpdateUI()
    {
        m_State.m_Widget.Owner.SetActive(BRWaitingPeriodReward != null);
        if (BRWaitingPeriodReward is not { } next) return;
        m_AwardView.Fill(m_Item, next.rewards);
        m_State.State = next.hasReward ? Gift.Receive : Gift.Received;
        m_SeasonTxt.Value = StringUtility.Format(Localization.SeasonTxt, next.season);
        // The start is read in the default time zone of the game and not in that of the device, so
        // the same day is announced to everyone.
        var start = UtcTimeStamp.GetDate(next.pTokenTime?.beginDate ?? 0, UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET);
        (m_TextM.Value, m_TextD.Value) = ($"{start.Month}", $"{start.Day}");
    }

    public void OnReceive()
    {
        // Both ends of the notice period still count as within it. Missing settings are treated
        // like a period that has passed.
        if (Settings?.pTokenNoticeTime is not { } notice || UtcTimeStamp.Now < notice.beginDate || UtcTimeStamp.Now > notice.endDate)
        {
            UILobby.Current?.ShowTips(Localization.AwardTimeOut);
            return;
        }
        Opening.Claim(new HttpRequestReceiveWaitingPeriodReward(), static answer =>
        {
            // The flag goes down before the event is raised, because PTokenIcon reads it when it
            // redraws its red point.
            BRWaitingPeriodReward?.hasReward = false;
            OnPTokenRedPointChanged.Raise();
            return answer.rewards;
        }, UpdateUI);
    }
}

/// <summary>Warns that a season of the earlier pass ends.</summary>
public class PTokenExpirePromptUI : UIEventListener, IExample
{
    /// <summary>The days that are left, and the season.</summary>
    public Text m_Text1, m_Text2;

    /// <summary>
    /// A value that is missing leaves its text empty.
    /// </summary>
    public override void OnEnterUI(int param) => (m_Text1.Value, m_Text2.Value) = ($"{PTokenExpirePrompt?.day}", $"{PlayerInfo?.season}");

    void IExample.ShowExample() => RefreshPTokenExpirePrompt(Opening.Guard(() => OnEnterUI(0)));
}
