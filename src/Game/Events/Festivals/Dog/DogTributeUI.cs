/*
 * Feeds the dog for gold and plays how the meal reaches the presents. After the server's answer
 * OnTribute counts the tribute, then LightBallEffect and AnimationCallBack follow by timers, with
 * m_Mask active from the first step to the last. The presents are drawn again at the end, from the
 * m_HadTributeTimes that DogUI's Fetch sets and OnTribute raises.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The dog is fed for coins, and each meal flies into some of its presents.</summary>
public class DogTributeUI : DogUI, IExample
{
    const float c_FlightSeconds = 1;

    public Text m_TributeTime, m_AwardTime, m_CostText, m_TributeTimesText;

    /// <summary>Effects are put into the bowl, and the mask takes presses while they play.</summary>
    public SceneObject m_Basin, m_Mask;
    public SceneObject m_BasinEffect, m_LightBallEffect, m_ExplodeEffect;
    public float m_BasinEffectTime;

    int awardTime;

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        m_TributeTime.Value = (Settings?.dogTributeTime).Days();
        ReportClickEvent("97");
    }

    protected override void Fetch()
    {
        // Worked out in Fetch, so that it is counted anew when the day changes. Max keeps it from
        // turning negative long after the rewards have begun.
        awardTime = Math.Max(0, UITimeText.GetDay((Settings?.dogRewardTime?.beginDate ?? 0) - UtcTimeStamp.Now) + 1);
        m_AwardTime.Value = $"{awardTime}";
        base.Fetch();
        ModuleStatusTip.Inst?.ClearStatus(ModuleType.DOG_ACTIVITY, 0);
    }

    public void OnClickTribute()
    {
        if (m_TributeTimes < 1) UILobby.Current?.ShowTips(Localization.DogNoTributeTimes);
        else if (ConfirmCtrl.IsGoldEnough(PlayerInfo?.gold ?? 0, m_Cost))
            Opening.OnceForScreen(new HttpRequestDogDoTribute(), _ => OnTribute());
    }

    public void OnClickAward() => DogSpeak($"{awardTime}{Localization.Day}{Localization.DogRemainDay}");

    protected override void SetText() =>
        (m_CostText.Value, m_TributeTimesText.Value) = ($"{m_Cost}", StringUtility.Format(Localization.DogTributeTimes, m_TributeTimes));

    void OnTribute()
    {
        RefreshAssetsInfo();
        // The answer isn't read, so both counts are moved by one here. This must come before the
        // effects, which look up the table's row by the new total.
        m_TributeTimes--;
        m_HadTributeTimes++;
        SetText();
        m_Mask.SetActive(true);
        m_BasinEffect.Copy(m_Basin);
        Opening.After(m_BasinEffectTime, LightBallEffect);
    }

    void LightBallEffect()
    {
        // The row names the days that gain from this tribute, counted from 1, so day 3 is slot 2.
        // Without a row nothing flies and a day without a slot is skipped, but the timer below
        // still runs and lifts the mask.
        foreach (int day in LocalResources.DogAward.Find(m_HadTributeTimes)?.ReceiveDay ?? [])
        {
            if (m_AwardItem.ElementAtOrDefault(day - 1)?.Owner is not { } slot) continue;
            SceneObject ball = m_LightBallEffect.Copy(m_Basin);
            ball.MoveWorldTo(slot.Position, c_FlightSeconds).Ease(Ease.InOutQuad).OnComplete(() =>
            {
                ball.Destroy();
                m_ExplodeEffect.Copy(slot);
            });
        }
        Opening.After(c_FlightSeconds, AnimationCallBack);
    }

    void AnimationCallBack()
    {
        m_Mask.SetActive(false);
        // With false, a card whose count has grown plays its animation. It compares with the count
        // it drew last, so drawing it earlier without animation would use the change up.
        SetAwardInfo(false);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("fed", () =>
        {
            m_HadTributeTimes = LocalResources.DogAward.Count;
            SetAwardInfo(true);
        }) { MadeUp = true },
    ];
}
