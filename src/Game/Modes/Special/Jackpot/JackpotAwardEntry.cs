using GameMessages;
using static Game.LocalPlayerDatabase;
using static Game.TurnTable;

namespace Game;

/// <summary>The jackpot's three wheels: which of them can be turned, and how many matches the others still need.</summary>
public class JackpotAwardEntry : Component
{
    const int c_FreeTurn = 4000;

    /// <summary>The player has read of the free turn. The finger points on until a wheel was opened.</summary>
    [PerLogin] static bool s_Told;

    public UIPopup m_JackpotAward;
    public CommonRewardPopupUI m_RewardPopup;

    /// <summary>Buttons, with a state for each status of a wheel and a text "TipsTemplate/Tips/Text".</summary>
    public UIStateItem m_Normal, m_Luxury, m_Supremacy;
    public SceneObject m_GuideEffect;
    public int m_GuideID;

    public void PopNormalAwardUI() => PopAwardUI(TableType.Normal);
    public void PopLuxuryAwardUI() => PopAwardUI(TableType.Luxury);
    public void PopSupremacyAwardUI() => PopAwardUI(TableType.Supremacy);

    protected override void OnEnabled()
    {
        m_GuideEffect.SetActive(false);
        this.WhileShown().Listen(ref OnJackpotWheelInfoChanged, OnWheelInfoChanged);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, static () => RefreshJackpotWheelInfo());
        RefreshJackpotWheelInfo(this.WhileShown().Guard(TryGuide));
        OnWheelInfoChanged();
    }

    void OnWheelInfoChanged()
    {
        foreach ((int type, UIStateItem button) in ((UIStateItem[])[m_Normal, m_Luxury, m_Supremacy]).Index())
        {
            JackpotWheel wheel = JackpotWheel.Of((TableType)type);
            button.State = wheel.Status;
            // One that can be turned says so in its state.
            button.Owner.Find("TipsTemplate")!.SetActive(wheel.Status != JackpotWheel.Drawable);
            if (JackpotWheelInfo != null) button.Owner.Find("TipsTemplate/Tips/Text")!.Get<Text>()!.Value = wheel.Condition;
        }
    }

    void PopAwardUI(TableType type)
    {
        if (JackpotWheel.Of(type) is { Status: JackpotWheel.Closed } closed)
        {
            UILobby.Current?.ShowTips(closed.ClosedTip);
            return;
        }
        UILobby.Show<JackpotAwardUI>(m_JackpotAward.Owner)?.LoadTurnTable(type);
        SetGuide(m_GuideID);
        m_GuideEffect.SetActive(false);
    }

    void TryGuide()
    {
        if (IsGuideComplete(m_GuideID) || JackpotWheel.Of(TableType.Normal).Status != JackpotWheel.Drawable) return;
        m_GuideEffect.SetActive(true);
        // Beans that are being given out go first.
        if (s_Told || UILobby.Current?.CurrentPopup() != null) return;
        s_Told = true;
        CommonRewardPopupUI.Show(m_RewardPopup, [new ItemInfo { itemID = c_FreeTurn, itemCount = 1 }], null)?.SetTips(Localization.JackpotInitialWheelCountTips);
    }
}
