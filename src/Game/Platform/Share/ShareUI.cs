/*
 * Runs the invitation page: it builds the player's link, has it shortened, copies or shares it,
 * shows the reward totals and redeems exchange codes. OnEnterUI picks the visible tabs, sets the
 * link and refreshes the share info, whose changes reach ChangeShareInfo. The long link stays in
 * m_ShareUrl while the text field may come to show the short one.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Invites friends by the player's own link, and redeems codes.</summary>
public class ShareUI : UIEventListener, IExample
{
    const int c_ExchangeTab = 1;
    const float c_Patience = 10;

    /// <summary>Shortens links; empty for the game's own servers.</summary>
    public static string ShortLinkService = "";

    public InputField m_ExchangeCodeLink;
    public Text m_ShareLink, m_NowShareInfo, m_AllShareInfo;

    /// <summary>The tabs.</summary>
    public SceneObject m_ShareButton, m_ExchangeButton;
    public SceneObject? m_WechatButton;
    public UITabPage m_TabPage;
    public CommonRewardPopupUI m_RewardPopup;
    /// <summary>
    /// ShareRuleUI shares only through pages that have this set.
    /// </summary>
    public bool m_IsMobile;

    string m_ShareUrl = "";

    public override void OnEnterUI(int param)
    {
        // If the level or the unlock level is missing, the comparison is false and the tab stays
        // hidden.
        m_ShareButton.SetActive(PlayerInfo?.publicInfo.levelInfo?.level >= Settings?.shareInviteUnlockLevel);
        m_WechatButton?.SetActive(Settings?.enableWechat == true);
        m_ExchangeButton.SetActive(Settings?.enableExchange == true);
        if (m_ShareButton.ActiveSelf) m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);
        else if (m_ExchangeButton.ActiveSelf) m_TabPage.SetSelectedTabIndex(c_ExchangeTab);
        // Name, role and bundle are escaped together as one value: name Ann with role 7 begins
        // "account=Ann%26role_id%3D7". SetLink puts the link unescaped into another query, where a
        // bare "&" would cut it short.
        SetLink($"{Settings?.shareInfo?.shareURL}?account="
            + Uri.EscapeDataString($"{PlayerInfo?.publicInfo.name}&role_id={LocalDataCenter.MyRoleID}&bundle={PlatformUtility.bundleIdentifier}"));
        // Both listeners are in place before the refresh below, so a change it brings isn't
        // missed.
        Opening.Listen(ref OnShareInfoChanged, ChangeShareInfo);
        Opening.Listen(ref OverDayChecker.OnOverDay, static () => RefreshShareInfo());
        RefreshShareInfo();
    }

    public void ChangeShareInfo()
    {
        // Without share info the texts keep what they showed.
        if (LocalPlayerDatabase.ShareInfo is not { } info) return;
        m_NowShareInfo.Value = $"{info.todayGetShareReward}/{info.allCanGetShareReward}";
        m_AllShareInfo.Value = StringUtility.FormatAmount(info.allGetShareReward);
    }

    public void OnCopy()
    {
        ClipboardTool.CopyToSystemClipboard(m_ShareLink.Value);
        UILobby.Current?.ShowTips(Localization.TipsShareLinkCopySuccess);
    }

    /// <summary>
    /// Shares the long link, whereas OnCopy takes whichever link the text field shows.
    /// </summary>
    public void OnShare() => ShareManager.Inst?.Share(Settings?.shareInfo?.shareTitle, Settings?.shareInfo?.shareDesc, null, null, m_ShareUrl,
        static () => UILobby.Current?.ShowTips(Localization.TipsShareSuccess), static () => UILobby.Current?.ShowTips(Localization.TipsShareFail));

    public void OnExchageReward()
    {
        if (m_ExchangeCodeLink.Value == "") UILobby.Current?.ShowTips(Localization.TipsInvalidExchangeCode);
        else Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestExchangeRewards { exchangeCode = m_ExchangeCodeLink.Value }, answer =>
        {
            give(answer.rewards);
            RefreshPlayerInfo();
        }), () => m_ExchangeCodeLink.Value = "", popup: m_RewardPopup);
    }

    /// <summary>The long link serves until the short one is there. It changes only with the player's name.</summary>
    void SetLink(string url)
    {
        // Reopening the page with an unchanged link sends no request and keeps the text, short or
        // long.
        if (url == m_ShareUrl) return;
        m_ShareLink.Value = m_ShareUrl = url;
        WebRequest request = WebRequest.Get($"{(ShortLinkService == "" ? GameServer.Address : ShortLinkService)}/urls/add.text?url={url}");
        request.TimeOut = c_Patience;
        request.Start(this, answer =>
        {
            // An answer counts only if its link is still the current one, so a late reply for an
            // earlier link can't replace the newer text. On an error or an empty answer the long
            // link stays.
            if (!answer.Ok) Debugger.LogWarning($"DownloadSortURL:{answer.Error}");
            else if (answer.Text != "" && url == m_ShareUrl) m_ShareLink.Value = answer.Text;
        });
    }

    IEnumerable<ExampleState> IExample.States => [new("code", () => m_TabPage.SetSelectedTabIndex(c_ExchangeTab))];
}
