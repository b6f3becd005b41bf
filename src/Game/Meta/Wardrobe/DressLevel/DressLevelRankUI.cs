using GameMessages;

namespace Game;

/// <summary>A few rows of the dress rank, in which the player's rises above those that it has overtaken.</summary>
public class DressLevelRankUI : Component
{
    const float c_Wait = 1;

    public UINumberEffect m_RankText;
    public SceneObject m_Rows;
    public DressLevelRankAnimatItemUI m_ItemTemplate;
    public Ease m_MoveEase = Ease.InOutElastic;
    public AudioItem? m_RankUp_Audio;
    public float m_UpTime = .8f, m_DropTime = .4f;

    /// <summary>From one row to the next.</summary>
    public float m_Height = 95;

    Tween m_Sequence;

    /// <param name="ranks">The player's new entry, then those behind it.</param>
    /// <param name="oldDressLevel">Where the player stood.</param>
    /// <param name="callback">Follows the end.</param>
    public void Show(RankMsgInfo[] ranks, DressLevelManager.DressLevel oldDressLevel, VoidCallback callback)
    {
        clear();
        // The player's row comes last, so that it moves above the others.
        RankMsgInfo own = ranks[0];
        List<DressLevelRankAnimatItemUI> rows = m_Rows.Fill(m_ItemTemplate, [.. ranks[1..], own], static (row, entry) => row.SetRank(entry));
        DressLevelRankAnimatItemUI mine = rows[^1];
        // Whoever was overtaken has dropped by one place: the last of them now stands where the player stood.
        int overtaken = Array.FindLastIndex(ranks, entry => entry.rank <= oldDressLevel.rank);
        Drop(0);
        Place(mine, overtaken);
        mine.SetRank(Before(oldDressLevel));
        for (int i = 0; i < overtaken; i++) rows[i].SetRank(new RankMsgInfo { rank = ranks[i + 1].rank - 1, headInfo = ranks[i + 1].headInfo });
        m_RankText.SetNum(own.rank, oldDressLevel.rank);
        m_RankText.m_MaxDurationTime = m_UpTime + .2f;
        SoundManager.PlayOnce(m_RankUp_Audio);

        m_Sequence = Tween.Sequence(this).Wait(c_Wait)
            .Call(() => m_RankText.Animate(oldDressLevel.rank))
            .Append(this.Animate(overtaken, 0, m_UpTime, slot => Place(mine, slot)).Ease(m_MoveEase))
            .Call(() =>
            {
                for (int i = 0; i < overtaken; i++) rows[i].SetRank(ranks[i + 1]);
                mine.SetRank(own);
                mine.ShowEff(true);
            })
            .Append(this.Animate(0, 1, m_DropTime, Drop))
            .OnComplete(() =>
            {
                m_Sequence = default;
                m_RankText.ForceFinish();
                callback();
            });

        void Drop(float part)
        {
            for (int i = 0; i < rows.Count - 1; i++) Place(rows[i], i + (i < overtaken ? part : 1));
        }
    }

    public void clear() => m_Sequence.Kill();
    public void SetToEndState() => m_Sequence.Complete();

    void Place(DressLevelRankAnimatItemUI row, float slot) => row.Owner.AnchoredPosition = new Vector2(0, -slot * m_Height);

    static RankMsgInfo Before(DressLevelManager.DressLevel then)
    {
        HeadInfo head = LocalDataCenter.MyHeadInfo!;
        if (head.reservedParams is [_, .. var others]) head.reservedParams = [then.level, .. others];
        return new RankMsgInfo { rank = then.rank, headInfo = head };
    }
}
