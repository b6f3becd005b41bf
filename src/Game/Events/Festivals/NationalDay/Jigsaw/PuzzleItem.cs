namespace Game;

/// <summary>One of the jigsaw's six by six pieces: a window on the whole picture, and on the award of its block of two by two.</summary>
public class PuzzleItem : Component
{
    public const int Side = 6, Count = Side * Side;

    static readonly Vector2 s_Size = new(164, 98), s_Entrance = new(328, -294);

    /// <summary>What flies in, and in it the whole picture.</summary>
    public SceneObject m_Piece, m_Picture;
    public Image m_Award;

    public static int BlockOf(int piece) => piece / Side / 2 * (Side / 2) + piece % Side / 2;

    /// <summary>From the middle of the board.</summary>
    public static Vector2 PlaceOfBlock(int block) => new Vector2(block % 3 - 1, 1 - block / 3) * s_Size * 2;

    public void Init(int index)
    {
        Vector2 place = new Vector2(index % Side - 2.5f, 2.5f - index / Side) * s_Size;
        Owner.Name = $"{index % Side}_{index / Side}";
        (Owner.AnchoredPosition, m_Picture.AnchoredPosition, m_Award.Owner.Parent!.AnchoredPosition) = (place, -place, PlaceOfBlock(BlockOf(index)) - place);
        SetState(false, null);
    }

    /// <param name="unlock">Whether it lies on the board.</param>
    /// <param name="award">Of which it shows a quarter; none once its block has paid.</param>
    public void SetState(bool unlock, Sprite? award)
    {
        m_Piece.SetActive(unlock);
        m_Award.Sprite = award;
        m_Award.Owner.Parent!.SetActive(award != null);
    }

    public void animationIn(Action callback)
    {
        Owner.SiblingIndex = Owner.Parent!.Children.Count - 1;
        (m_Piece.AnchoredPosition, m_Piece.Scale, m_Piece.Get<CanvasGroup>()!.Alpha) = (s_Entrance - Owner.AnchoredPosition, new(1.8f), 0);
        Tween.Sequence(m_Piece).Append(m_Piece.FadeTo(1, .2f)).Wait(.15f).Append(m_Piece.MoveTo(Vector2.Zero, .5f))
            .Join(m_Piece.ScaleTo(1, .2f)).OnComplete(callback);
    }
}
