/*
 * Runs three kinds of award ladder with one page, told apart by m_ActivityEnum. The kind decides
 * the count in SetData, the claimed list in Received and the request in Receive, so a new kind
 * needs a case in all three; otherwise it is treated as piece restoring. A click on a step goes
 * from SkinActivityAwardItem up to Receive.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Awards for collecting a family, for opening capsules, or for spending pieces.</summary>
public class SkinActivityLadder : SkinActivityPage
{
    public Text m_CountTxt;
    public Image m_Fill;
    public SceneObject m_AwardContent;
    public SkinActivityAwardItem m_AwardItem;

    public void Receive(uint index, ItemInfo award)
    {
        HttpRequestBase<HttpResponseBase> request = m_ActivityEnum switch
        {
            SkinActivityEnum.CollectActivity => new HttpRequestReceiveCollectActivity { awardId = index },
            SkinActivityEnum.LuckyToyRestoreActivity => new HttpRequestReceiveLuckyToyRestoreActivity { awardId = index },
            _ => new HttpRequestReceivePieceRestoreActivity { awardId = index },
        };
        // Worked out before the claim is sent, while the player's belongings are still as they
        // were.
        ItemInfo[] coming = Ownership.Preview([award]);
        Opening.Claim(request, _ =>
        {
            // Adds the step to the claimed list at once, so a redraw shows it as claimed before
            // the new record arrives. A null list counts as empty.
            if (SkinActivity is { } record && Find(record).Row != null) Received(record) = [.. Received(record) ?? [], index];
            RefreshSkinActivity();
            return coming;
        }, RefreshUI);
    }

    protected override void SetData(HttpResponseSkinActivity record, SkinActivityInfo row)
    {
        long count = m_ActivityEnum switch
        {
            SkinActivityEnum.CollectActivity => CollectSkinsOwnedOfResidence(row.ResidenceId, null),
            SkinActivityEnum.LuckyToyRestoreActivity => record.upFrameInfo.useLuckyToyRestoreCount,
            _ => record.downFrameInfo.usePieceRestoreCount,
        };
        // Cut to the number of conditions, since both are read by the same index below.
        ItemInfo[] awards = [.. SkinItems.Zip(row.Awards, row.Counts).Take(row.Conditions.Length)];
        m_CountTxt.Value = $"{count}";
        // With goals 10, 20 and 50, a count of 15 gives (1 - 0.5 + 0.5) / 3, a third of the rail.
        m_Fill.FillAmount = LadderStep.Progress(row.Conditions, count);
        m_AwardContent.Fill(m_AwardItem, Enumerable.Range(0, awards.Length), (item, i) => item.SetData(i, awards[i], row.Conditions[i],
            LadderStep.StageOf(ArrayUtility.Contains(Received(record), (uint)i), count >= row.Conditions[i]), i == awards.Length - 1));
    }

    /// <summary>
    /// Returns a reference so that Receive can replace the array inside the record.
    /// </summary>
    ref uint[] Received(HttpResponseSkinActivity record)
    {
        if (m_ActivityEnum == SkinActivityEnum.CollectActivity) return ref record.upFrameInfo.receivedCollectActivityAwards;
        if (m_ActivityEnum == SkinActivityEnum.LuckyToyRestoreActivity) return ref record.upFrameInfo.ReceivedluckyToyRestoreActivityAwards;
        return ref record.downFrameInfo.ReceivedPieceRestoreActivityAwards;
    }
}

public class SkinActivityAwardItem : LadderStep
{
    /// <summary>
    /// The step's place from 0, which is also the awardId that the claim sends.
    /// </summary>
    uint m_Index;
    ItemInfo m_Award = new();

    public void SetData(int index, ItemInfo award, int condition, RewardStep.Stage stage, bool isLast)
    {
        (m_Index, m_Award) = ((uint)index, award);
        Show(award.itemID, award.itemCount, $"{condition}", stage, isLast);
    }

    public void Receive() => Owner.GetAbove<SkinActivityLadder>()?.Receive(m_Index, m_Award);
}
