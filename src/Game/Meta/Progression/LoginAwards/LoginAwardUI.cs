/*
 * Shows the login awards day by day and claims today's. On entering, it draws the login info
 * already held, then Fetch asks for it anew and UpdateData redraws. ReceiveAward marks that shared
 * info as received once the request is answered, and the slots read it when they are redrawn. The
 * snake preview wears looks from the award table and is hidden while the dress level animation
 * runs.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An award for each of the first seven days on which the player comes, and a snake that wears the looks among them.</summary>
public class LoginAwardUI : UIEventListener, IExample
{
    const int c_Days = 7;

    /// <summary>A slot for each day.</summary>
    public List<LoginAwardItem> m_ItemList = [];
    public Text m_CumulativeDayLable;
    public CommonRewardPopupUI m_RewardPopup;
    public SlitherPreviewUI m_SlitherPreview;

    IEnumerable<ExampleState> IExample.States => [new("claimed", () => ShowDay(3, true)), new("last", () => ShowDay(c_Days, false))];

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OverDayChecker.OnOverDay, Fetch);
        if (DressLevelUpAnimationUI.Inst is { } animation)
        {
            Opening.Listen(animation.OnLevelAnimationStart, OnDressLevelStart);
            Opening.Listen(animation.OnLevelAnimationEnd, OnDressLevelEnd);
        }
        // Called directly so that the preview starts out visible, whatever state it was left in
        // before.
        OnDressLevelEnd();
        InitializeSlitherPreview();
        UpdateData();
        Fetch();
    }

    public void UpdateData()
    {
        if (LocalPlayerDatabase.LoginAwardInfo is not { } info) return;
        // Today counts only once its award is received: loginCount 3 gives 2 before the claim and
        // 3 after it. The clamp keeps a loginCount of 0 from giving -1 and stops the count at 7.
        int days = Math.Clamp(info.isReceive ? info.loginCount : info.loginCount - 1, 0, c_Days);
        m_CumulativeDayLable.Value = StringUtility.Format(Localization.LoginAwardCumulativeDay, days);
        for (int i = 0; i < m_ItemList.Count; i++)
        {
            bool listed = i < LocalResources.LoginAwardTable.Count;
            m_ItemList[i].Owner.SetActive(listed);
            if (listed) m_ItemList[i].SetData(i, LocalResources.LoginAwardTable[i].Id);
        }
    }

    /// <summary>Always today's, whichever slot is pressed.</summary>
    public void ReceiveAward()
    {
        if (LocalPlayerDatabase.LoginAwardInfo is not { isReceive: false } info)
        {
            UpdateData();
            return;
        }
        // The login count serves as the table id here, while UpdateData goes by position, so ids
        // must run from 1 in table order for slot and claim to agree. The list is built before the
        // request goes out because the answer's content is not used.
        ItemInfo[] coming = LocalResources.LoginAwardTable.Find(info.loginCount) is { } day
            ? Ownership.Preview([new() { itemID = day.ItemID, itemCount = day.Count }]) : [];
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestReceiveLoginAward(), _ =>
        {
            info.isReceive = true;
            ModuleStatusTip.Inst?.ClearStatus(ModuleType.LOGIN_AWARD, 0);
            give(coming);
        }, null, Opening.Guard(GoBack)), UpdateData, popup: m_RewardPopup);
    }

    public void GoBack() => Owner.Get<UIPopup>()!.GoBack();
    public void OnDressLevelStart() => m_SlitherPreview.Owner.SetActive(false);
    public void OnDressLevelEnd() => m_SlitherPreview.Owner.SetActive(true);

    void Fetch() => RefreshLoginAwardInfo(Opening.Guard(UpdateData));

    void InitializeSlitherPreview()
    {
        int skin = Offered(DropItemType.Skin);
        // Where several awards share a type, the last in the table is worn. Without a skin among
        // them the player's current one is shown, or 0 if that is unknown too.
        m_SlitherPreview.PreviewSkins(skin != 0 ? skin : PlayerInfo?.currentSkin?.skinID ?? 0, Offered(DropItemType.HangWidget),
            Offered(DropItemType.Decoration), 0, 0, 0);

        static int Offered(DropItemType type) =>
            LocalResources.LoginAwardTable.Select(static day => LocalResources.DropItemTable.Get(day.ItemID))
                .LastOrDefault(item => item.Type == type)?.TypeId ?? 0;
    }

    void ShowDay(int day, bool claimed)
    {
        LocalPlayerDatabase.LoginAwardInfo = new() { loginCount = day, isReceive = claimed };
        UpdateData();
    }
}
