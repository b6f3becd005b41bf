using GameMessages;

namespace Game;

/// <summary>Welcomes a player to the new home with the furniture that comes with it. The servers grant that when the home is opened.</summary>
public class HomelandFirstRewardUI : UIEventListener
{
    const int c_Slots = 6;

    public Text m_NameText;
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    ItemInfo[] m_GiftList = [];

    public static void ShowUI(HomelandFirstRewardUI? template) => UILobby.Show<HomelandFirstRewardUI>(template?.Owner);

    public override void OnEnterUI(int param)
    {
        m_NameText.Value = LocalPlayerDatabase.PlayerInfo?.publicInfo?.name;
        m_GiftList = [.. LocalResources.HomeLandShopInfoTable
            .Where(static offer => offer.IsFree == 1
                && LocalResources.FurnitureInfoTable.Find(offer.Id)?.Type is not (FurnitureType.Floor or FurnitureType.WallPaper))
            .Take(c_Slots).Select(static offer => new ItemInfo { itemID = offer.Id, itemCount = 1 })];
        m_Items.Fill(m_Tile, m_GiftList);
    }

    public void OnClick()
    {
        Owner.Get<UIPopup>()?.GoBack();
        CommonRewardPopupUI.Show(null, m_GiftList, null);
    }
}
