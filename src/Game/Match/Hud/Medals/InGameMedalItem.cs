using GameMessages;

namespace Game;

/// <summary>One medal of a match: its name, its value and the cup that it brings, with the place in it.</summary>
public class InGameMedalItem : Component
{
    public static readonly Dictionary<MedalType, string>
        MedalNameDic = new()
        {
            [MedalType.FinalLength] = "最终长度", [MedalType.TotalEat] = "累计吃糖", [MedalType.TotalKill] = "累计击杀", [MedalType.DestroyLength] = "摧毁长度",
            [MedalType.TeamFinalLength] = "最终长度", [MedalType.TeamCaptainTime] = "累计吃糖", [MedalType.TeamTotalKill] = "累计击杀",
            [MedalType.TeamDestroyLength] = "摧毁长度", [MedalType.Eliminate] = "击杀", [MedalType.Rank] = "排名", [MedalType.Gem] = "累计宝石",
        },
        MedalShortNameDic = new()
        {
            [MedalType.FinalLength] = "长度", [MedalType.TotalEat] = "吃糖", [MedalType.TotalKill] = "击杀", [MedalType.DestroyLength] = "长度",
            [MedalType.TeamFinalLength] = "长度", [MedalType.TeamCaptainTime] = "吃糖", [MedalType.TeamTotalKill] = "击杀",
            [MedalType.TeamDestroyLength] = "长度", [MedalType.Eliminate] = "淘汰", [MedalType.Rank] = "排名", [MedalType.Gem] = "宝石",
        };

    /// <summary>An object for each grade of cup, the first for none. One may hold a text for the place.</summary>
    public UIStateItem? m_CupItem;
    public Text? m_CurText, m_DescText;

    /// <summary>A picture for each kind of medal, where there is no room for its name.</summary>
    public UIStateImage? m_Kind;
    public bool m_showRank = true;

    MedalType mMedalType;

    public void SetInfo(MedalCurInfo info)
    {
        mMedalType = (MedalType)info.medalType;
        m_Kind?.State = Math.Max(info.medalType - 1, 0) % m_Kind.m_Sprites.Count;
        SetInfo(info.cup, info.rank, info.value);
    }

    public void SetInfo(byte cup, int rank, int value)
    {
        m_CurText?.Value = NumberText.Grouped(value);
        if (m_DescText.Alive() && MedalNameDic.TryGetValue(mMedalType, out string? name)) m_DescText.Value = name;
        if (!m_CupItem.Alive()) return;
        m_CupItem.State = cup;
        if (m_CupItem.ActiveObject?.GetBelow<Text>(inactiveToo: true) is not { } place) return;
        place.Value = NumberText.Of(rank);
        // Some cups are won with a figure alone, and with nothing done a place says nothing.
        place.Owner.SetActive(m_showRank && rank > 0 && (cup > 0 || value > 0));
    }
}
