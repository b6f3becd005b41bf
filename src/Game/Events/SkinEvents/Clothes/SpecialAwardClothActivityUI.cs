/*
 * Lists the awards for the stars of the cloth, each with the state that the record's receiveStatus
 * holds at the row's index. A click on one that can be claimed sends the request and passes the
 * answer's items to Given; on another it only shows a tip.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An award for each star that the cloth is summoned to.</summary>
public class SpecialAwardClothActivityUI : ClothActivityTab
{
    static List<ClothActivityInfo> Rows => ClothActivityUpUI.Rows(ClothActivityType.SpecialAward);

    public override void RefreshUI()
    {
        if (ClothActivity?.specialAwardInfo is not { } info) return;
        ShowEffect(ClothActivityFX.Awards);
        m_AwardContent.Fill(m_ClothAwardItem, Rows.Index(), (item, row) => item.SetInfo(
            SkinItems.Zip(row.Item.Awards, row.Item.Counts).First(), StateOf(row.Index), row.Item.Param1, () => OnReceiveClick(row.Index)));
        Facts.Show(Rows.FirstOrDefault()?.RuleDesc ?? 0, info.time);
    }

    /// <summary>
    /// The awardID is the row's position in Rows, not an id from the table. It indexes
    /// receiveStatus too, so both must keep the same order.
    /// </summary>
    public void OnReceiveClick(int awardID)
    {
        if (!StillRuns(ClothActivity?.specialAwardInfo?.time)) return;
        if (StateOf(awardID) == ClothAwardButtonState.CanGet)
            Opening.Claim(new HttpRequestClothActivitySpecialAwardReceive { clothID = Rows[awardID].Conditions.FirstOrDefault() }, static answer =>
                Given(answer.items));
        else UILobby.Current?.ShowTips(StateOf(awardID) == ClothAwardButtonState.Got ? Localization.Lead : Localization.CannotRecevie);
    }

    /// <summary>
    /// Without a record, or past the end of its array, an award can't be claimed: with 3 states,
    /// index 3 gives CanNotGet.
    /// </summary>
    static ClothAwardButtonState StateOf(int index) =>
        ClothActivity?.specialAwardInfo?.receiveStatus is { } states && index < states.Length ? (ClothAwardButtonState)states[index]
            : ClothAwardButtonState.CanNotGet;
}
