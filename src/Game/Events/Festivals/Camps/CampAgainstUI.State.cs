/*
 * Keeps the two latest answers in static fields, one about the player and one about both camps,
 * and raises m_OnRefresh when they change so that open screens redraw. MyCamp, Winner and
 * IsRunning are worked out from them on each read, with NONE or false while an answer is missing.
 * The Refresh methods put a new answer in place; local counting changes the present one instead.
 */
using GameMessages;

namespace Game;

// What all screens of the contest share.
[PerLogin]
public partial class CampAgainstUI
{
    public enum Camp { NONE, RED, BLUE }

    public enum AwardType { Milestone, Win, Rank }

    /// <summary>The states of an award; any other means that it was claimed.</summary>
    public const int Claimable = 0, Ahead = 1;

    /// <summary>The player's side of the contest, and the camps'.</summary>
    public static HttpResponseCampAgainstActivity? m_BaseInfo;
    public static HttpResponseCampAgainstActivity2? m_OtherInfo;

    public static VoidCallback? m_OnRefresh;

    /// <summary>A camp was just chosen, and the guide that follows isn't through.</summary>
    public static bool m_ChooseGuideStart;

    public static Camp MyCamp => (Camp)(m_BaseInfo?.myCamp ?? 0);
    public static Camp Winner => (Camp)(m_OtherInfo?.winCamp ?? 0);
    /// <summary>
    /// Needs both answers: a null endTS makes the comparison false. A winner ends the contest even
    /// before its time is up.
    /// </summary>
    public static bool IsRunning => m_BaseInfo != null && Winner == Camp.NONE && UtcTimeStamp.Now < m_OtherInfo?.endTS;

    public static Camp GetOppositeCamp(Camp camp) => camp switch { Camp.RED => Camp.BLUE, Camp.BLUE => Camp.RED, _ => Camp.NONE };

    /// <summary>
    /// The callback runs before m_OnRefresh, so what it changes is part of the redraw.
    /// </summary>
    public static void RefreshBaseInfo(VoidCallback? callback = null, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestCampAgainstActivity(), answer =>
        {
            m_BaseInfo = answer;
            callback?.Invoke();
            m_OnRefresh.Raise();
        }, onFailure: onFailure);

    public static void RefreshOtherInfo(VoidCallback? callback = null) => GameHttpManager.Inst?.Send(new HttpRequestCampAgainstActivitiy2(), answer =>
    {
        m_OtherInfo = answer;
        callback?.Invoke();
        m_OnRefresh.Raise();
    });

    /// <summary>
    /// The second request goes out when the first is answered, and m_OnRefresh is raised after the
    /// second, so listeners draw from a new pair rather than from one new and one old answer.
    /// </summary>
    public static void RefreshAllInfo(VoidCallback? callback = null) => GameHttpManager.Inst?.Send(new HttpRequestCampAgainstActivity(), answer =>
    {
        m_BaseInfo = answer;
        RefreshOtherInfo(callback);
    });

    public static void SetMyEnergy(int energy)
    {
        m_BaseInfo?.myEnergy = energy;
        m_OnRefresh.Raise();
    }

    /// <summary>
    /// Award states aren't changed locally; after a claim everything is fetched anew.
    /// </summary>
    public static void ClaimAward(UIScope scope, AwardType type, int id = 0) =>
        scope.Claim(new HttpRequestGetCampAwards { type = (int)type, ID = id }, static answer => answer.awards, static () => RefreshAllInfo());
}
