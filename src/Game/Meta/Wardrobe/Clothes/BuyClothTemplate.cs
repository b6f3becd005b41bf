namespace Game;

/// <summary>A star that can be summoned, and how much of its materials is there.</summary>
public class BuyClothTemplate : ClothRow
{
    /// <summary>A collection that has begun fills at least so much of the bar.</summary>
    const float c_LeastFill = .1f;

    public SceneObject m_DetailButton, m_UpdateButton, m_SummonButton, m_MaxFX;
    public Image m_SummonSlider;
    public Text m_ProText;

    BuyClothUI m_List;

    public void SetInfo(BuyClothUI list, SkinInfo cloth, bool isNew)
    {
        m_List = list;
        Draw(cloth, cloth.Id == list.m_NowSelectingCloth, isNew);
        float progress = ClothManager.GetClothSummonProgress(cloth.Id);
        bool complete = cloth.Star == ClothManager.MaxStar && ClothManager.IsClothForeverOwned(cloth.Id), ready = progress >= 1 && !complete;
        m_SummonButton.SetActive(ready && cloth.Star == 1);
        m_UpdateButton.SetActive(ready && cloth.Star > 1);
        m_DetailButton.SetActive(!ready && !complete);
        m_MaxFX.SetActive(ready);
        m_ProText.Value = complete ? Localization.ClothStarIsMax : ClothManager.FormatProgress(progress);
        m_SummonSlider.FillAmount = complete ? 1 : progress > 0 ? Math.Max(progress, c_LeastFill) : 0;
    }

    public override void OnClicked() => m_List.OnTemplateClicked(m_ClothID);
    public void OnBuyClicked() => ClothUI.Instance?.Summon(m_ClothID);

    protected override void MarkSeen() => ClothManager.ClearCanSummonNewClothMark(m_ClothID);
}
