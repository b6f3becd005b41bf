using GameMessages;

namespace Game;

/// <summary>The name and use of the selected plant or sculpture; an arrow folds it away.</summary>
public class PlantationItemDetailsUI : Component
{
    public enum Fold { Open, Folded }

    public Text m_NameText, m_Text;
    public Image m_Icon;

    public UIState<Fold> m_ArrowState;

    public void SetInfo(HomelandPlantedItemInfo? info, SculputureInfo? sInfo)
    {
        DropItem thing = LocalResources.DropItemTable.Get(sInfo?.itemID ?? info?.itemID ?? 0);
        m_NameText.Value = thing.Name;
        m_Text.Value = thing.Tips;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(thing.Icon);
    }

    public void ChangeArrowState(bool open) => m_ArrowState.State = open ? Fold.Open : Fold.Folded;
}
