/*
 * Fills a card from a guild's data. It replaces the base SetInfo without calling it, but still
 * sets m_OtherPlayerID, which the inherited click handler needs.
 */
using GameMessages;

namespace Game;

/// <summary>A guild in a running match of the contest.</summary>
public class UnionWitnessItem : WitnessItem
{
    public UnionBaseItem m_Union;
    public Text m_Grade, m_Wins;
    public Image m_UnionGradeIcon;

    public override void SetInfo(WitnessItemInfo info)
    {
        if (info.unionBaseInfo is not { } guild) return;
        m_OtherPlayerID = info.roleID;
        m_Union.SetInfo(guild);
        (m_Grade.Value, m_UnionGradeIcon.Sprite) = (GuildSigns.GradeName(info.unionGrade), GuildSigns.GradeIcon(info.unionGrade));
        // The watchers come first in unionData and the wins second; if it is null or too short,
        // the text concerned is blank.
        m_WitnessCountText.Value = info.unionData is [var watchers, ..]
            ? StringUtility.Format(Localization.WitnessCount, FakeWitnessCount(watchers, (uint)guild.unionID)) : "";
        m_Wins.Value = info.unionData is [_, var wins, ..] ? StringUtility.Format(Localization.TotalWinCount, wins) : "";
    }
}
