/*
 * Shows one CharmModel as a row, and on a click opens the ways to obtain more of its kind. SetInfo
 * must come before the click, which reads the stored model.
 */
namespace Game;

/// <summary>One kind of look in the guide to the dress level.</summary>
public class DressLevelGuideItem : Component
{
    const string IntFormat = "{0:N0}", Float2Format = "{0:N2}";
    /// <summary>
    /// Progress is a sum of float quotients, so a complete kind can come out a hair below 1; the
    /// click takes anything above this as complete.
    /// </summary>
    const float c_Whole = .9999f;

    public Image m_Icon, m_Progress;
    public Text m_Name, m_DressValueText, m_ProgressText;

    /// <summary>By <see cref="CharmModel.charState"/>.</summary>
    public UIStateItem m_State;
    public SceneObject m_RecommendIcon, m_Button;

    CharmModel m_CharmVal;

    public void SetInfo(CharmModel charm)
    {
        m_CharmVal = charm;
        bool whole = charm.charmProgress >= 1;
        (m_Name.Value, m_Icon.Sprite) = (charm.Info.Name, SpriteSource.Inst.FindSprite(charm.Info.Icon));
        m_Progress.FillAmount = charm.charmProgress;
        // A progress of .5 reads 50.00%, a complete one 100% without decimals.
        m_ProgressText.Value = StringUtility.Format(whole ? IntFormat : Float2Format, charm.charmProgress * 100) + "%";
        m_DressValueText.Value = StringUtility.Format(IntFormat, charm.Owned);
        m_State.State = charm.charState;
        m_RecommendIcon.SetActive(charm.emergency);
        m_Button.SetActive(!whole);
    }

    public void OnUpgradeClick()
    {
        DressLevelGuidInfo kind = m_CharmVal.Info;
        if (m_CharmVal.charmProgress > c_Whole) UILobby.Current?.ShowTips(Localization.DressValueReachedMaxLevel);
        else ObtainChannel.Show()?.ShowObtainChannelInfo(kind.ObtainChannel, kind.Name, kind.Icon, kind.Desc);
    }
}
