/*
 * Fills one row of the matches to watch with a name, crest, grade and labelled figures. SetInfo
 * also keeps the role's number, which StartWitness needs, so it has to run first.
 */
using GameMessages;

namespace Game;

public class UnionMatchWitnessItem : Component
{
    public Text m_name, m_grade;
    public Image m_Icon;
    public List<Text> dataText;

    uint m_roleId;

    public void SetInfo(UnionMatchWitnessInfo match, UnionMatchType type)
    {
        (m_roleId, m_name.Value, m_Icon.Sprite) = ((uint)match.roleID, match.baseInfo?.name, GuildSigns.Crest(match.baseInfo?.icon));
        m_grade.Value = LocalResources.UnionTable.Find(match.grade)?.UnionGradeName;
        string[] labels = type == UnionMatchType.Preliminary
            ? [Localization.UnionMatchWitnessAmount + ":", Localization.RankNum + ":", Localization.UnionMatchScore + ":"]
            : [Localization.UnionMatchWitnessAmount + ":", Localization.UnionMatchPreRank, Localization.UnionMatchWinTimes + ":",
                Localization.UnionMatchPopularity + ":"];
        // Labels and data pair up by position, and a text without both is emptied. A fourth text
        // thus stays blank in the preliminary, which has three labels, and null data blanks them
        // all.
        foreach ((int i, Text figure) in dataText.Index()) figure.Value = i < labels.Length && i < match.data?.Length ? labels[i] + match.data[i] : "";
    }

    public void StartWitness() => FriendsMatch.Watch(m_roleId);
}
