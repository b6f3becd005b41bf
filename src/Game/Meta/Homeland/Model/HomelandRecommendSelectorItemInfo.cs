namespace Game;

/// <summary>A recommended plan for a home of one size.</summary>
public class HomelandRecommendSelectorItemInfo(HomelandRecommendDataInfo info, HomelandAreaSize size)
{
    public readonly HomelandRecommendDataInfo m_DataInfo = info;
    public readonly HomelandAreaSize m_Size = size;

    /// <summary>How many of its pieces the player has, as in "3/30" after a caption.</summary>
    public string Progress => $"{Localization.CollectProgress}{Count(ownOnly: true)}/{Count(ownOnly: false)}";

    int Count(bool ownOnly) => HomelandManager.GetRecommendItemList(m_DataInfo.Id, m_Size, ownOnly).Count;
}
