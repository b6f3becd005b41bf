namespace Game;

/// <summary>The beanstalk that carries the stations. It is as long as the road, so it moves with it.</summary>
public class GloryRoadTreeTrunk : GloryRoadFootage
{
    public Image m_TrunkItemPrefab;

    public void InitTrunkItems(int gradeCount)
    {
        int count = Math.Max((gradeCount - 9) / 6 + 2, 1);
        Owner.Fill(m_TrunkItemPrefab, Enumerable.Range(0, count), (piece, i) =>
            (piece.Owner.AnchorMin, piece.Owner.AnchorMax) = (new(.5f, (float)i / count), new(.5f, (i + 1f) / count)));
    }

    /// <summary>The trunk also reaches behind the title bar, where the road does not.</summary>
    public void SetHeight() => Owner.SizeDelta = Owner.SizeDelta with { Y = m_ScrollRect.Content!.SizeDelta.Y - m_ScrollRect.Owner.SizeDelta.Y };
}
