namespace Game;

/// <summary>The place in a row of the rank board: always a number, on a badge.</summary>
public class InGameRankText : UIRankText
{
    /// <summary>Lies behind the player's own row.</summary>
    public Image m_MyImage;
    public bool m_HideInOfficialCompetition;

    public UIState<Whose>? m_Underline;

    /// <summary>Only its alpha is taken over: the badge and the number have colours of their own.</summary>
    public override Color color
    {
        get => m_Text.Color;
        set => (m_Text.Color, m_Image.Color) = (m_Text.Color with { a = value.a }, m_Image.Color with { a = value.a });
    }

    public override void UpdateContent()
    {
        base.UpdateContent();
        int rank = ParseRank(m_Text.Value);
        bool plain = m_HideInOfficialCompetition && GameRuntimeMP.IsOfficialCompetition;
        if (m_Text.Owner.Get<UIStateItem>() is { } look)
        {
            look.State = rank - 1;
            if (plain) look.Hide();
        }
        if (rank > m_RankSprites.Count && m_RankSprites.Count > 0 && !plain)
        {
            m_Image.Sprite = m_RankSprites[^1];
            m_Image.Enabled = true;
        }
        m_Text.Enabled = true;
    }

    public void ShowBg(bool show)
    {
        m_MyImage.Owner.SetActive(show);
        m_Underline?.State = show ? Whose.Own : Whose.Other;
    }
}
