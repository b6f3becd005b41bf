/*
 * Draws one choice of the store's filter and passes a click on to it. The click only sets the
 * filter's SelectedId; that setter refreshes the buttons, and SetInfo then decides which one looks
 * chosen.
 */
namespace Game;

/// <summary>A choice of the <see cref="ClothStoreTypeFilter"/>.</summary>
public class ClothTypeButton : Component
{
    public enum Choice { Off, On }

    public Image m_Icon;
    public Text m_NormalText, m_Text;
    public SceneObject m_New, m_RedPoint;

    public UIState<Choice> m_BG;

    ClothStoreTypeFilter m_Filter;
    int m_Id;

    public void SetInfo(ClothStoreTypeFilter filter, ClothStoreTypeFilterInfo type)
    {
        (m_Filter, m_Id) = (filter, type.Id);
        m_NormalText.Value = m_Text.Value = type.name;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(type.Id switch
        {
            ClothStoreTypeFilter.All => "gift",
            ClothStoreTypeFilter.General => "cloth-thread",
            _ => LocalResources.SkinTable.Get(ClothManager.TypeIDToClothID(type.Id, 1)).ShopIcon,
        });
        m_New.SetActive(type.isNew == 1);
        m_BG.State = filter.SelectedId == type.Id ? Choice.On : Choice.Off;
        // The chosen type gets no mark. For another, one gift among its packs is enough, and
        // without store info the list is empty and the mark stays off.
        m_RedPoint.SetActive(filter.SelectedId != type.Id
            && ClothStoreUI.PacksOf(LocalPlayerDatabase.MyClothStoreInfo?.infos ?? [], type.Id).Any(static pack => new ClothPack(pack).IsGift));
    }

    public void OnClick() => m_Filter.SelectedId = m_Id;
}
