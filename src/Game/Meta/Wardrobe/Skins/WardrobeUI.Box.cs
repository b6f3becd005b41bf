using GameMessages;

namespace Game;

// The panel beside the selected snake, which then stands alone.
public partial class WardrobeUI
{
    public enum BackLook { Back, Close }

    const float c_BoxSeconds = .3f;

    /// <summary>What the panel shows when it opens by itself.</summary>
    public static LayoutBoxState m_OpenBoxState = LayoutBoxState.None;

    public WardrobeLayoutBox m_LayoutBox;
    public AudioItem m_LayoutBoxMoveSound;

    /// <summary>Carries the carousel, the name and the arrows, and moves aside by so much together with the background.</summary>
    public SceneObject m_Stage;
    public float m_BoxShift;
    public SceneObject m_SkinNameGroup, m_PreNextButton, m_PreButton, m_NextButton;

    /// <summary>The page's back button, which closes the panel first.</summary>
    public UIState<BackLook>? m_CloseImg;

    LayoutBoxState m_LayoutBoxState = LayoutBoxState.None;
    bool m_ShowBox;
    int m_SideCount;
    Tween m_BoxMove;

    public bool GetShowBox() => m_ShowBox;
    public void OnClickDetailBtn() => OpenBoxOn(LayoutBoxState.Charm);
    public void OnClickDressBtn() => OpenBoxOn(LayoutBoxState.Pendant);

    public void OnClickBox(bool isImmediately)
    {
        m_BoxMove.Complete();
        m_ShowBox = !m_ShowBox;
        if (m_ShowBox) m_SideCount = m_SlithersSlider.m_SideCount;
        else m_LayoutBoxState = LayoutBoxState.None;
        m_SlithersSlider.m_SideCount = m_ShowBox ? 0 : m_SideCount;
        m_WardrobeSkinButtons.m_InfoGroup.SetActive(!m_ShowBox);
        m_WardrobeResidence.Owner.SetActive(!m_ShowBox);
        m_PreNextButton.SetActive(m_ShowBox);
        m_SkinNameGroup.SetActive(m_LayoutBoxState != LayoutBoxState.Charm);
        m_CloseImg?.State = m_ShowBox ? BackLook.Close : BackLook.Back;
        SoundManager.PlayOnce(m_LayoutBoxMoveSound);
        ShowSelectedItemData();

        float shift = m_ShowBox ? m_BoxShift : 0;
        m_BoxMove = Tween.Sequence(this).Append(m_LayoutBox.Slide(m_ShowBox, c_BoxSeconds))
            .Join(m_Stage.MoveTo(m_Stage.AnchoredPosition with { X = shift }, c_BoxSeconds))
            // The tab that has taken this one's place stands before a backdrop of its own.
            .Join(Running ? ChangeBackGround.Inst?.PanBackground(shift, c_BoxSeconds) ?? default : default);
        if (isImmediately) m_BoxMove.Complete();
    }

    /// <summary>Who has dressed a skin without wearing it is asked whether to put it on.</summary>
    public void OnCloseClicked()
    {
        LocalPlayerDatabase.WardrobePreviewSkinRelation = null;
        int dressed = new[] { WardrobeOrnament.m_ChangeOrnamentSkinID, WardrobePendants.m_ChangePendantSkinID, WardrobeWings.m_ChangeSkinID,
            WardrobeTailPipe.m_ChangeSkinID }.Max();
        if (!m_ShowBox) GarderobeUI.Instance?.OnCloseClicked();
        else if (dressed == WornSkin || !LocalPlayerDatabase.IsSkinOwned(dressed)) OnClickBox(isImmediately: false);
        else
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.UsingSkinPrompt, dressed, () =>
            {
                m_WardrobeSkinButtons.Use(dressed);
                Answered();
            }, Answered);

        void Answered()
        {
            ForgetDressed();
            if (this.Alive() && m_ShowBox) OnClickBox(isImmediately: false);
        }
    }

    static void ForgetDressed() => WardrobeOrnament.m_ChangeOrnamentSkinID = WardrobePendants.m_ChangePendantSkinID
        = WardrobeWings.m_ChangeSkinID = WardrobeTailPipe.m_ChangeSkinID = 0;

    /// <summary>Who comes to dress the snake and asks for no kind of look finds the one that has news, or else pendants.</summary>
    void OpenBox() => OpenBoxOn(m_OpenBoxState != LayoutBoxState.None ? m_OpenBoxState
        : !LocalPlayerDatabase.CheckHasNewPendant() && LocalPlayerDatabase.CheckHasNewOrnament() ? LayoutBoxState.Ornament : LayoutBoxState.Pendant);

    void OpenBoxOn(LayoutBoxState state)
    {
        m_LayoutBoxState = state;
        m_LayoutBox.Show(state);
        m_SkinNameGroup.SetActive(state != LayoutBoxState.Charm);
        if (!m_ShowBox) OnClickBox(isImmediately: false);
    }
}
