using System.Globalization;

namespace Game;

/// <summary>A rank, as a badge for the best and as a text for the others.</summary>
public class UIRankText : Component
{
    public Text m_Text;
    public Image m_Image;

    /// <summary>The first is that of rank 1.</summary>
    public List<Sprite> m_RankSprites = [];
    public bool m_UseNativeSize;

    /// <summary>The arenas of official competitions have no badges, but here they have.</summary>
    public bool ignoreOfficialCompetition;

    public string text
    {
        get => m_Text.Value;
        set
        {
            if (m_Text.Value == value) return;
            m_Text.Value = value;
            UpdateContent();
        }
    }

    public virtual Color color { get => m_Text.Color; set => m_Text.Color = value; }

    public virtual void UpdateContent()
    {
        int rank = ParseRank(m_Text.Value);
        bool badge = rank >= 1 && rank <= m_RankSprites.Count && (ignoreOfficialCompetition || !GameRuntimeMP.InGame || !GameRuntimeMP.IsOfficialCompetition);
        if (badge)
        {
            m_Image.Sprite = m_RankSprites[rank - 1];
            if (m_UseNativeSize) m_Image.SetNativeSize();
        }
        (m_Image.Enabled, m_Text.Enabled) = (badge, !badge);
    }

    /// <summary>The first number in a text; 0 when there is none.</summary>
    public static int ParseRank(string v) => int.TryParse(MathUtility.FirstDigits(v), CultureInfo.InvariantCulture, out int rank) ? rank : 0;

    protected override void OnEnabled() => UpdateContent();
}
