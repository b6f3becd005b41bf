/*
 * Sends the request that fits m_Type and turns the answer into WheelRewardInfo rows for
 * OnRefreshRewards, which either replaces the list or queues the newer rows. Wheel answers already
 * carry such rows, diamond and koi fish wins are converted by Winner, and reel records go through
 * OnReelsAnswered, which looks the prize up in a table. The timer set by StartRequestRewards calls
 * RequestRewards again and again until StopRequestRewards cancels it.
 */
using GameMessages;

namespace Game;

// Which question each list asks, and how its answer becomes rows.
public partial class RewardPageUI
{
    public enum Type
    {
        PublicReward, MyReward, EntityReward, DiamondShoot, KoiFish, SkinResaleDiamondActivityPublic, SkinResaleDiamondActivityMy,
        AniversaryDiamondActivityPublic, AniversaryDiamondActivityMy, KoiFish1, KoiFish2,
    }

    /// <summary>A list with a question of its own overrides this, and hands its rows to <see cref="OnRefreshRewards"/>.</summary>
    public virtual void RequestRewards()
    {
        switch (m_Type)
        {
            case Type.PublicReward:
                Opening.Send(new HttpRequestWheelFlushRewardPublic(), answer => OnRefreshRewards(answer.rewardList));
                break;
            case Type.MyReward:
                Opening.Send(new HttpRequestWheelFlushRewardMy(), answer => OnRefreshRewards(answer.rewardList));
                // Cancels the repeat of this very method, so the player's own list is asked for
                // once for each StartRequestRewards.
                StopRequestRewards();
                break;
            case Type.EntityReward:
                Opening.Send(new HttpRequestWheelFlushRewardEntity(), answer => OnRefreshRewards(answer.rewardList));
                break;
            case Type.DiamondShoot:
                Opening.SendNoWait(new HttpRequestDiamondShootAwardList(), answer =>
                    OnRefreshRewards(answer.awardInfos?.Select(static win => Winner(win.roleID, win.playerName, win.diamond, win.time))));
                break;
            case Type.KoiFish or Type.KoiFish1 or Type.KoiFish2:
                // KoiFish asks with index 0, KoiFish1 with 1 and KoiFish2 with 2. A further koi
                // fish list needs its own index here as well as a case label, or it would be sent
                // as 2.
                Opening.SendNoWait(new HttpRequestKoiFishAwardList { index = m_Type == Type.KoiFish ? 0 : m_Type == Type.KoiFish1 ? 1 : 2 }, answer =>
                    OnRefreshRewards(answer.awardInfos?.Select(static win => Winner(win.roleID, win.playerName, win.diamond, win.time))));
                break;
            case Type.SkinResaleDiamondActivityPublic:
                Opening.SendNoWait(new HttpRequestSkinResalePublicAwards(), answer => OnReelsAnswered(answer.awards));
                break;
            case Type.SkinResaleDiamondActivityMy:
                Opening.SendNoWait(new HttpRequestSkinResaleMyAwards(), answer => OnReelsAnswered(answer.awards));
                break;
            case Type.AniversaryDiamondActivityPublic:
                Opening.SendNoWait(new HttpRequestAniversarySkinResalePublicAwards(), answer => OnReelsAnswered(answer.awards));
                break;
            case Type.AniversaryDiamondActivityMy:
                Opening.SendNoWait(new HttpRequestAniversarySkinResaleMyAwards(), answer => OnReelsAnswered(answer.awards));
                break;
        }
    }

    /// <summary>
    /// The diamonds won travel in itemCount, and no itemID is set.
    /// </summary>
    static WheelRewardInfo Winner(int roleID, string name, int diamonds, int time) =>
        new() { roleID = (uint)roleID, roleName = name, itemCount = diamonds, time = time };

    /// <summary>A record names a combination of the reels, whose prize depends on the family that the players voted for.</summary>
    void OnReelsAnswered(SkinResaleAwardInfo[]? records)
    {
        // The public and the own list of one activity share a table. A type not named in this test
        // gets the anniversary table, so a new reel list has to be considered here too.
        IdBasedList<SkinResaleDiamondDrawActivityTableInfo> table = m_Type is Type.SkinResaleDiamondActivityPublic or Type.SkinResaleDiamondActivityMy
            ? LocalResources.SkinResaleDiamondDrawActivityTable : LocalResources.AniversaryDiamondDrawActivityTable;
        // A record becomes null, which OnRefreshRewards drops, if its drawID is 0 or less, the
        // table has no such row, or the chosen side lists no award. Of several awards the first is
        // taken. A null array counts as an empty list.
        OnRefreshRewards(records?.Select(record =>
            record.drawID > 0 && table.Find(record.drawID) is { } row && (SkinResaleActivityUI.IsFirstSide ? row.Awards1 : row.Awards2) is [var prize, ..]
                ? new WheelRewardInfo
                {
                    roleID = record.roleID, roleName = record.roleName, time = record.time, itemID = prize.itemID, itemCount = prize.itemCount,
                }
                : null));
    }
}
