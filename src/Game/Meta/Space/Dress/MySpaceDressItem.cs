using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A look's picture on its quality, with its name and its dress value.</summary>
public abstract class LookTile : Component
{
    public Image m_IconImage, m_FrameImage;
    public Text m_NameText, m_CharmText;

    protected void ShowLook(DropItem? item, string? name, int charm)
    {
        Owner.SetActive(item != null);
        if (item == null) return;
        (m_IconImage.Sprite, m_FrameImage.Sprite) = (SpriteSource.Inst.FindSprite(item.Icon), SpriteSource.Inst.FindSprite(item.Frame));
        m_NameText.Value = name;
        m_CharmText.Owner.Parent!.SetActive(charm > 0);
        m_CharmText.Value = NumberText.Of(charm);
    }
}

/// <summary>A skin or a pendant in a player's collection. A skin leads to what it can wear.</summary>
public class MySpaceDressItem : LookTile
{
    public DropItemType m_DropItemType;

    /// <summary>Marks what is no longer sold.</summary>
    public SceneObject m_OutIcon;

    /// <summary>Only skins have these.</summary>
    public Text? m_LevelText;
    public MySpaceDressDetail? m_DetailUI;

    int m_Id;
    HttpResponsePlayerInfo m_PlayerInfo;

    /// <param name="id">Of the skin or the pendant, not of its item.</param>
    /// <param name="playerInfo">Whose it is.</param>
    public void SetInfo(int id, HttpResponsePlayerInfo playerInfo)
    {
        (m_Id, m_PlayerInfo) = (id, playerInfo);
        if (m_DropItemType == DropItemType.Skin) SetSkinInfo(LocalResources.SkinTable.Get(id));
        else SetHangWidgetInfo(LocalResources.HangWidgetTable.Get(id));
    }

    public void OpenDetail()
    {
        if (MySpaceDressDetail.HasLooks(m_Id)) UILobby.Show<MySpaceDressDetail>(m_DetailUI?.Owner)?.Show(m_Id, m_PlayerInfo);
        else UILobby.Current?.ShowTips(Localization.SpaceDressSkinNotDress);
    }

    void SetSkinInfo(SkinInfo skin)
    {
        ShowLook(FindDropItemFromTypeId(skin.Id, DropItemType.Skin), skin.Name, skin.Charm);
        int worn = FindSkinRelationFromSkinID(skin.Id, m_PlayerInfo).ornamentID;
        if (worn != 0 && LocalResources.DropItemTable.Find(worn) is { } ornament) m_IconImage.Sprite = SpriteSource.Inst.FindSprite(ornament.Icon);
        m_OutIcon.SetActive(FindResidenceInfoOfSkin(skin.Id) is { DownFrameTimeLeft: 0 });
        m_LevelText?.Owner.SetActive(!m_OutIcon.ActiveSelf);
        m_LevelText?.Value = StringUtility.Format(Localization.LevelFormat2, FindSkinsOwnedItemInfo(skin.Id, m_PlayerInfo)?.level);
    }

    void SetHangWidgetInfo(HangWidgetInfo pendant)
    {
        ShowLook(FindDropItemFromTypeId(pendant.Id, DropItemType.HangWidget), pendant.Name, pendant.Charm);
        m_OutIcon.SetActive(LocalResources.HangWidgetGroupTable.Find(pendant.HangWidgetGroupID) is { DownFrameTime: not -1 and var end }
            && end < UtcTimeStamp.Now);
    }
}
