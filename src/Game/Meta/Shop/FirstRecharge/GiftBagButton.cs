using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the gift bag. Now and then it asks for attention, the more seldom the more often the player has looked.</summary>
public class GiftBagButton : FirstRechargeIcon
{
    const float c_CheckInterval = 30;
    const int c_Wiggle = 1, c_LongestPause = 2, c_FirstLevel = 3;

    /// <summary>Stored for each player: which animation is next, when the last one played, and how many days lie between two.</summary>
    public class AniomationData
    {
        public int m_type, m_time, m_crossDay;
    }

    public Text m_Label, m_TimeText;
    public SceneObject m_Timer, m_Slither;
    public Animator m_ButtonAnimator;
    public int IntervalTime = 600;

    AniomationData m_AnimationData = new();

    static string Key => "FirstChargeAnimationData" + LocalDataCenter.MyRoleID;

    public void OnClicked()
    {
        if (m_Slither.ActiveSelf)
        {
            m_AnimationData.m_crossDay = Math.Min(m_AnimationData.m_crossDay + 1, c_LongestPause);
            Save();
        }
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.FirstCharge);
    }

    public void Check()
    {
        int passed = UtcTimeStamp.Now - m_AnimationData.m_time;
        if (FirstRecharge.State != FirstRecharge.Stage.Unpaid || PlayerInfo?.publicInfo?.levelInfo?.level < c_FirstLevel
            || passed < IntervalTime || passed / UtcTimeStamp.DAYSECOND < m_AnimationData.m_crossDay) return;
        bool wiggles = m_AnimationData.m_type == c_Wiggle;
        m_ButtonAnimator.Play(wiggles ? "dujiaoshou" : "Peek");
        (m_AnimationData.m_type, m_AnimationData.m_time) = (wiggles ? 2 : c_Wiggle, UtcTimeStamp.Now);
        Save();
    }

    protected override void OnEnabled()
    {
        if (Store.Get(Key, "") is { Length: > 0 } stored) m_AnimationData = Json.TryRead<AniomationData>(stored) ?? new();
        this.WhileShown().Every(c_CheckInterval, c_CheckInterval, Check);
    }

    protected override void UpdateStatus()
    {
        base.UpdateStatus();
        DirectionalGift? offer = FirstRecharge.Offer;
        m_Label.Value = offer == null ? "首充" : $"{offer.price}元购";
        m_Timer.SetActive(offer != null);
        if (offer != null) m_TimeText.CountTo(offer.expiredTimeStamp, UpdateStatus, UITimeText.GetShortTime);
    }

    void Save() => Store.Set(Key, Json.Write(m_AnimationData));
}
