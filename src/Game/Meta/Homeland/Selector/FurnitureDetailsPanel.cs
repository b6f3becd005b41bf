namespace Game;

/// <summary>Tells of one piece, in a panel that slides out of the right edge of the screen.</summary>
public class FurnitureDetailsPanel : Component, IExample
{
    public enum Arrow { Open, Shut }

    const float c_SlideSeconds = .4f;

    public Image m_Icon;
    public Text m_FurnitureName, m_Deluxe, m_Description;

    /// <summary>The first text is the format, with places for both sides.</summary>
    public Text m_Size;

    /// <summary>The arrow opens the panel, or shuts it.</summary>
    public UIState<Arrow> m_ArrowState;
    public HLShopCoinGroup m_HLShopCoinGroup;
    public float LeftPostionX = -365, RightPostionX;

    string? m_SizeTextFormat;

    /// <summary>For what the tables don't know in full it stays as it is.</summary>
    public void SetInfo(int itemID)
    {
        if (LocalResources.FurnitureInfoTable.Find(itemID) is not { } row || LocalResources.HomeLandShopInfoTable.Find(itemID) is not { } offer
            || LocalResources.DropItemTable.Find(itemID) is not { } item) return;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_FurnitureName.Value = row.Name;
        m_Deluxe.Value = $"{Localization.Deluxe}:{row.Deluxe}";
        m_Size.Value = StringUtility.Format(m_SizeTextFormat ??= m_Size.Value, row.X, row.Y);
        m_Description.Value = item.Tips;
        m_HLShopCoinGroup.SetInfo(offer);
    }

    public void OnArrowClicked()
    {
        m_ArrowState.State = m_ArrowState.State == Arrow.Shut ? Arrow.Open : Arrow.Shut;
        Tweens.Kill(Owner);
        Owner.MoveTo(Owner.AnchoredPosition with { X = m_ArrowState.State == Arrow.Shut ? LeftPostionX : RightPostionX }, c_SlideSeconds);
    }

    protected override void OnCreated()
    {
        Owner.AnchoredPosition = Owner.AnchoredPosition with { X = LeftPostionX };
        m_ArrowState.State = Arrow.Shut;
    }

    void IExample.ShowExample() => SetInfo(LocalResources.FurnitureInfoTable[0].Id);
}
