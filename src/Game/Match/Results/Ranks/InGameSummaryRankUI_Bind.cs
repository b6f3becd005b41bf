using System.Globalization;
using GameMessages;
using LightUI;

namespace Game;

/// <summary>Opens the rankings on the one that a button asks for by its medal.</summary>
public class InGameSummaryRankUI_Bind
{
    /// <summary>What is asked for, as a number of <see cref="MedalType"/>.</summary>
    public const string MedalKey = "MedalType";

    const int c_CompetitionTab = 4;

    /// <summary>In the order length, eaten, kills, destroyed, score of the official competition.</summary>
    public UITabPage m_TabPageStaticTop;

    /// <summary>What a button hands over to open the ranking of a medal.</summary>
    public static CommonDataCollection Ask(MedalType medal) => CommonDataCollection.Of(MedalKey, NumberText.Of((int)medal));

    public void Bind(CommonDataCollection args)
    {
        int medal = int.TryParse(args[MedalKey].val as string, CultureInfo.InvariantCulture, out int number) ? number : 0;
        if (m_TabPageStaticTop.m_Buttons.Count > c_CompetitionTab)
            m_TabPageStaticTop.m_Buttons[c_CompetitionTab]?.Owner.SetActive(GameRuntimeMP.IsOfficialCompetition);
        m_TabPageStaticTop.SetSelectedTabIndex((MedalType)medal switch
        {
            MedalType.TotalEat or MedalType.TeamCaptainTime => 1,
            MedalType.TotalKill or MedalType.TeamTotalKill => 2,
            MedalType.DestroyLength or MedalType.TeamDestroyLength => 3,
            MedalType.OfficialCompetitionSocre when GameRuntimeMP.IsOfficialCompetition => c_CompetitionTab,
            _ => 0,
        });
    }
}
