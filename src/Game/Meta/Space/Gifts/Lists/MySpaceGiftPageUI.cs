using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>How many of each gift a player has received. It is fetched anew whenever it is shown.</summary>
public class MySpaceGiftPageUI : Component
{
    const string MYSPACEGIFTLOCALGIFTNUM = "MYSPACEGIFT_LOCAL_GIFTNUM";

    public UIDataScrollView m_List;

    /// <summary>The gifts that were marked as new since the wall was shown, and stay so while others arrive.</summary>
    readonly HashSet<int> m_New = [];

    uint m_PlayerID;
    string m_PlayerName = "";

    public void SetPlayerID(uint playerID, string name)
    {
        (m_PlayerID, m_PlayerName) = (playerID, name);
        Load();
    }

    /// <summary>Another gift has come. While the wall is hidden it waits, or it would count as seen.</summary>
    public void Renew()
    {
        if (Running) m_List.Renew();
    }

    protected override void OnEnabled() => Load();

    void Load()
    {
        m_New.Clear();
        m_List.Load((start, end) => new HttpRequestMyGiftDeoptList { requestRoleID = m_PlayerID, start = start, end = end },
            answer => CommonDataCollection.Rows(answer.giftDeoptList, gift =>
                CommonDataCollection.Of("giftInfo", gift).With("isNew", CheckGiftGrow(gift)).With("roleID", m_PlayerID).With("playerName", m_PlayerName)));
    }

    /// <summary>Whether the player has more of it than at the last look, which is now.</summary>
    bool CheckGiftGrow(GiftRecord gift)
    {
        if (!LocalDataCenter.IsMyRoleID(m_PlayerID)) return false;
        string key = $"{MYSPACEGIFTLOCALGIFTNUM}{gift.giftID}";
        if (GetPrefValueInt(key) < gift.giftNum) m_New.Add(gift.giftID);
        SetPrefValue(key, gift.giftNum);
        return m_New.Contains(gift.giftID);
    }
}

public class MySpaceGiftDeoptListItem : MySpaceShowGiftInfoItem
{
    public UIPopup m_GiftDetailUI;
    public SceneObject m_NewTips;

    CommonDataCollection m_DetailArgs = new();

    public void SetInfo(GiftRecord info, uint playerID, bool showNewTip, string name)
    {
        SetInfo(info);
        m_NewTips.SetActive(showNewTip);
        m_DetailArgs = CommonDataCollection.Of("roleID", playerID).With("playerName", name);
    }

    public void OnClickDetailBtn() => UILobby.Current?.ShowUI(m_GiftDetailUI, m_DetailArgs.With("giftID", m_GiftID));
}

public class MySpaceGiftPageUI_ItemTemplate
{
    public MySpaceGiftDeoptListItem m_Item;

    public void Bind(CommonDataCollection args) =>
        m_Item.SetInfo(args.Get<GiftRecord>("giftInfo"), args.Get<uint>("roleID"), args.Get<bool>("isNew"), args.Get<string>("playerName"));
}
