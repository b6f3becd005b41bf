/*
 * Fills one row about a flower sender with head, rank and formatted amount; a sender without
 * public info is drawn from PlayerRow.Gone instead.
 */
using GameMessages;

namespace Game;

/// <summary>Somebody who gave flowers, and how many.</summary>
public class FlowerRankItem : Component
{
    public HeadItem m_Head;
    public Text? m_Rank;
    public Text m_FlowerNum;

    public void SetInfo(PlayerPublicInfo? info, int flowerNum, uint roleID, int rank)
    {
        m_Head.SetInfo(roleID, info ?? PlayerRow.Gone);
        m_Rank?.Value = $"{rank}";
        m_FlowerNum.Value = StringUtility.Format(Localization.FlowerReceiveNumFormat, StringUtility.FormatAmount(flowerNum));
    }
}
