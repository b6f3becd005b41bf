namespace Game;

/// <summary>While an item is pointed at, the page's box tells what it is and how much of it the player has.</summary>
public class MaterialTipArea : UITipsCommonController
{
    /// <summary>Right of this the box opens to the left.</summary>
    const float c_Middle = 200;

    MaterialItemTips? Box => Owner.GetAbove<MaterialTipPage>()?.m_ClothMaterialItemTips;

    protected override void Begin()
    {
        if (Box is not { } box || Owner.Get<DropItemUI>() is not { } item) return;
        box.Owner.SetActive(true);
        box.Owner.Position = Owner.Position;
        box.Owner.LocalPosition += new Vector3(box.Owner.LocalPosition.X > c_Middle ? -60 : 100, 200, 0);
        box.SetInfo(item.ItemID);
    }

    protected override void End() => Box?.Owner.SetActive(false);
}

public class MaterialTipPage : Component
{
    public MaterialItemTips m_ClothMaterialItemTips;

    protected override void OnEnabled() => m_ClothMaterialItemTips.Owner.SetActive(false);
}
