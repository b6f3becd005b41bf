/*
 * Draws two shelves of gifts with the same kind of row: those that can be sent to a given player,
 * and those the player owns. Each ties its drawing to OnMyOwnedGiftsChanged before it calls
 * RefreshMyOwnedGifts, so that the change is heard and the counts on the rows are current. On the
 * first shelf a press on a row goes up to Choose, which opens MySpaceSendGiftUI for the receiver
 * stored by SetPlayer.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The gifts that can be sent to a player, the dearest first.</summary>
public class MySpaceSendGiftChooseUI : UIEventListener, IExample
{
    /// <summary>One of the servers' own people.</summary>
    public const uint ExampleReceiver = 2000002;

    public MySpaceSendGiftChooseItem m_ItemTemp;
    public UIPopup m_MySpaceSendGiftUI;
    public Text m_PlayerNameText;
    public SceneObject m_Content;
    public UIScrollRect m_ScrollRect;

    uint m_RoleID;

    /// <summary>
    /// The receiver is set only after Show has returned, so OnEnterUI can't count on m_RoleID or
    /// the name.
    /// </summary>
    public static void ShowSendGiftChooseUI(MySpaceSendGiftChooseUI template, uint roleID, string playerName) =>
        UILobby.Show<MySpaceSendGiftChooseUI>(template.Owner)?.SetPlayer(roleID, playerName);

    public override void OnEnterUI(int param)
    {
        Opening.Follow(ref OnMyOwnedGiftsChanged, LoadGiftInfos);
        m_ScrollRect.JumpToStart();
        RefreshMyOwnedGifts();
    }

    public void Choose(int giftID) => UILobby.Show<MySpaceSendGiftUI>(m_MySpaceSendGiftUI.Owner)?.SetGiftInfo(giftID, m_RoleID, m_PlayerNameText.Value);

    void IExample.ShowExample() => SetPlayer(ExampleReceiver, "糯米团子");

    void SetPlayer(uint roleID, string name) => (m_RoleID, m_PlayerNameText.Value) = (roleID, name);

    /// <summary>
    /// Gifts whose start is still ahead are left out; the end matters only for the tag in SetInfo.
    /// Reverse turns the table round, so the dearest come first only as long as its rows rise in
    /// price.
    /// </summary>
    void LoadGiftInfos() =>
        m_Content.Fill(m_ItemTemp, LocalResources.GiftTable.Where(static gift => gift.StartTimestamp <= UtcTimeStamp.Now).Reverse(), static (row, gift) =>
            row.SetInfo(gift));
}

/// <summary>The gifts that the player has to give away.</summary>
public class MySpaceGiftBagUI : UIEventListener, IExample
{
    public MySpaceSendGiftChooseItem m_ItemTemp;
    public SceneObject m_Content, m_TextNullTips;
    public UIScrollRect m_ScrollRect;

    IEnumerable<ExampleState> IExample.States => [new("empty", () => Show([])) { MadeUp = true }];

    public static void ShowGiftBagUI(MySpaceGiftBagUI template) => UILobby.Show<MySpaceGiftBagUI>(template.Owner);

    public override void OnEnterUI(int param)
    {
        // The table is walked and not the bag, so an owned gift that has no row in the table isn't
        // shown.
        Opening.Listen(ref OnMyOwnedGiftsChanged, () =>
            Show([.. LocalResources.GiftTable.Where(static gift => MySpaceSendGiftUI.GetOwnedGiftNum(gift.Id) > 0).Reverse()]));
        m_ScrollRect.JumpToStart();
        RefreshMyOwnedGifts();
    }

    void Show(GiftTableInfo[] owned)
    {
        m_Content.Fill(m_ItemTemp, owned, static (row, gift) => row.SetInfo(gift));
        m_TextNullTips.SetActive(owned.Length == 0);
    }
}

/// <summary>A gift on a shelf of either.</summary>
public class MySpaceSendGiftChooseItem : MySpaceShowGiftInfoItem
{
    public Image m_Frame;

    /// <summary>One for each quality.</summary>
    public Sprite[] m_Frames;
    public Text? m_GiftPrice;
    public SceneObject m_OwnedGiftObj;
    public Text m_OwnedGiftNumText;
    public Caption? m_ActivityTips;

    public void SetInfo(GiftTableInfo info)
    {
        SetGift(info.Id);
        // Qualities count from 1 and frames from 0. With 5 frames, quality 3 takes index 2, 0
        // takes index 0 and 9 takes index 4. At least one frame is needed, as Clamp throws when
        // its upper bound is below the lower.
        m_Frame.Sprite = m_Frames[Math.Clamp(info.Quality, 1, m_Frames.Length) - 1];
        m_GiftPrice?.Value = $"{info.Price}";
        // The tag shows strictly between start and end; outside that time it is emptied, so a
        // reused row keeps no old one.
        m_ActivityTips?.Value = info.StartTimestamp < UtcTimeStamp.Now && UtcTimeStamp.Now < info.EndTimestamp ? info.ActivityTag : "";
        int owned = MySpaceSendGiftUI.GetOwnedGiftNum(info.Id);
        m_OwnedGiftObj.SetActive(owned > 0);
        m_OwnedGiftNumText.Value = $"{owned}";
    }

    /// <summary>
    /// The row doesn't know the receiver, so it passes its gift up to the shelf that does. Without
    /// such a shelf above it the press does nothing.
    /// </summary>
    public void OnClickSendGiftBtn() => Owner.GetAbove<MySpaceSendGiftChooseUI>()?.Choose(m_GiftID);
}
