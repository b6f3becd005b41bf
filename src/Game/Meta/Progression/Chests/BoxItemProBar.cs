/*
 * Writes the two amounts as text and turns them into a share, which sets the bar's length and,
 * from 1 on, switches outline, effect and hint to their completed look.
 */
namespace Game;

/// <summary>How many of the pieces that a skin needs the player has.</summary>
public class BoxItemProBar : Component
{
    public enum Stage { Collecting, Complete }

    const float c_SmallestFill = .06f;

    static readonly Color s_Outline = new(.156f, .168f, .47f), s_CompleteOutline = new(.047f, .4549f, .0117f);

    public Text m_ProLable;
    public Image m_ProImage;
    public SceneObject? m_CanComposeText;

    public UIState<Stage> m_BarProEffect;

    /// <summary>The bar has something to show.</summary>
    [NonSerialized] public bool m_Show;

    public void SetProBarInfo(float numerator, float denominator)
    {
        m_Show = true;
        m_ProLable.Value = StringUtility.Format(Localization.StoreItemNeedPiece,
            StringUtility.FormatAmount(numerator), StringUtility.FormatAmount(denominator));
        float ratio = UIProgressBar.Share(numerator, denominator);
        bool complete = ratio >= 1;
        m_ProLable.OutlineColor = complete ? s_CompleteOutline : s_Outline;
        // A share of .02, or even 0, is drawn as .06 so that some of the bar stays visible, and a
        // surplus stops at a full bar.
        m_ProImage.FillAmount = complete ? 1 : Math.Max(ratio, c_SmallestFill);
        m_BarProEffect.State = complete ? Stage.Complete : Stage.Collecting;
        m_CanComposeText?.SetActive(complete);
    }
}
