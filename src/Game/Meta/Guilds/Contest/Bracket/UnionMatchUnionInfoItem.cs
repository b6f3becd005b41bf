/*
 * Fills whichever widgets the template has, and skips a missing one by its null test. The longer
 * SetInfo leaves name and crest to the shorter one and adds rank, points and time. UnionInfo keeps
 * the guild for a later click and is null for an empty place.
 */
using GameMessages;

namespace Game;

/// <summary>A guild in a list or in a place of the bracket. Its template has those of the widgets that it needs.</summary>
public class UnionMatchUnionInfoItem : Component
{
    public Image? m_Icon;
    public Text? m_NameText, m_Point, m_Time, m_RankText;

    public UIState<PlaceMark>? m_Rank;
    public SceneObject? m_NormalLine, m_WinLine;
    public UIState<Fate>? m_BG;

    public enum Fate { Open, Won, Lost }

    public UnionBaseInfo? UnionInfo { get; private set; }

    /// <summary>
    /// Rank 2 gives Silver, as PlaceMark counts from Plain at 0; ranks outside 1 to 3 give Plain.
    /// </summary>
    public static PlaceMark MarkOf(int rank) => rank is >= 1 and <= 3 ? (PlaceMark)rank : PlaceMark.Plain;
    public static string Duration(int seconds) => StringUtility.Format("{0:00}:{1:00}", UITimeText.GetMinute(seconds), UITimeText.GetSecond(seconds));

    public void SetInfo(UnionBaseInfo? info)
    {
        // An id of 0 or less counts as no guild.
        UnionInfo = info is { unionID: > 0 } ? info : null;
        m_NameText?.Value = UnionInfo?.name;
        m_Icon?.Owner.SetActive(UnionInfo != null);
        m_Icon?.Sprite = GuildSigns.Crest(info?.icon);
    }

    public void SetInfo(UnionBaseInfo? info, int rank, int point, int time)
    {
        SetInfo(info);
        m_Rank?.State = MarkOf(rank);
        m_RankText?.Value = rank > 0 ? $"{rank}" : "-";
        m_Point?.Value = $"{point}";
        m_Time?.Value = Duration(time);
    }

    public void OnClickUnionBtn() => SearchUnionResultUI.Open(this.WhileShown(), UnionInfo?.unionID ?? 0);
}
