/*
 * Shows the state of the first machine's coin draw, redrawn on each change of the machines' info.
 * UpdateContent copies the next free time into m_FreeAt and, while the draw isn't free and the
 * panel is up, starts CountDown, which asks the servers again when the time has run out. The
 * advert button is separate: it follows the box info, and a press leads through the advert to a
 * gift and a report.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the first machine's draw for coins costs, or when it is free again; and a gift for watching an advert.</summary>
public class LuckyToyFreeTime : Component
{
    public Text m_FreeTimeText, m_CoinPriceText;
    public SceneObject m_Panel, m_CoinRedPoint, m_AdButton;
    public BoxOpenUI m_BoxOpenUI;

    int m_FreeAt;

    public void MarkDirty() => this.DrawSoon(UpdateContent);

    public void UpdateContent()
    {
        if (LuckyToyThemes.All is not [{ } theme, ..]) return;
        bool isFree = theme.IsCoinFree();
        m_FreeAt = theme.coinFreeTime;
        m_Panel.SetActive(theme.coinFreeReaminCount >= 1);
        m_CoinRedPoint.SetActive(isFree);
        m_CoinPriceText.Value = isFree ? Localization.FreeRefresh : $"{theme.coinPrice}";
        // Stops the countdown of an earlier redraw, so that two never run together and none writes
        // over the text of a free draw.
        this.WhileShown().Cancel(CountDown);
        if (isFree) m_FreeTimeText.Value = StringUtility.Format(Localization.FreeRemainChances, theme.coinFreeReaminCount);
        else if (m_Panel.ActiveSelf) this.WhileShown().Every(0, 1, CountDown);
    }

    public void CountDown()
    {
        // With m_FreeAt at 1000 and the clock at 910, 90 seconds are left; at 1000 it is 0 and the
        // info is fetched anew.
        int left = m_FreeAt - UtcTimeStamp.Now;
        if (left < 1) RefreshLuckyToyInfo();
        else m_FreeTimeText.Value = StringUtility.Format(Localization.FreeAfterTimeFormat, UITimeText.GetMinute(left), UITimeText.GetSecond(left));
    }

    public void RefreshAdButton()
    {
        m_AdButton.SetActive(LuckyToyAdverts.AreOnThePage && LuckyToyAdverts.Offer != null);
        if (m_AdButton.ActiveSelf) ReportClickEvent("52");
    }

    public void OnAd()
    {
        if (!LuckyToyAdverts.AreOnThePage) return;
        Debugger.Log("LuckyToyFreeTime:OnAd");
        LuckyToyAdverts.Watch(() =>
        {
            LuckyToyAdverts.OpenGift(m_BoxOpenUI);
            LuckyToyAdverts.Report(taken: true);
        });
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnBoxInfoChanged, RefreshAdButton);
        this.WhileShown().Listen(ref OnLuckyToyInfoChanged, MarkDirty);
        RefreshAdButton();
        MarkDirty();
    }
}
