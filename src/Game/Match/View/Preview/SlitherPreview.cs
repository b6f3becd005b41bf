namespace Game;

/// <summary>A snake that stands and sways in place, to show its looks, with the badges around it.</summary>
public class SlitherPreview : Component
{
    /// <summary>The head is at the top.</summary>
    public bool m_Upward;
    public float m_Width = 0.3f, m_SwingPeriod = 1, m_CurveFrequency = 1;
    public int m_PointCount = 10;
    public float m_ShadowHeight = 1;
    public Vector2 m_StateOffset;
    public Curve m_SwingMagnitude = new((0, 1));
    public SpriteRenderer? m_Shadow;
    public Image? m_NewIcon, m_PromptRedPoint, m_CanComposeIcon, m_ItemIcon, m_PieceProgressBar;
    public float m_NewIconWidth = 1, m_NewIconHeigth = 1, m_PromptRedPointWidth = -1, m_PromptRedPointHeigth = 1;
    public UIStateItem? m_State, m_ComposeButtonState;
    public Text? m_PieceProgressText, m_ProbationTxt, m_OwnedProbationTxt;
    public SceneObject? m_BarFX_1, m_ComposeButton, m_UniversalComposeButton, m_ComposeButton_Using, m_UniversalComposeButton_Using;
    public SceneObject? m_ExpiredTime, m_UseBtn, m_DetailBtn, m_UsingSkinEff, m_UsingOrnamentEff, m_UsingPendantEff;

    [NonSerialized] public IntCallback? m_OnInfoChanged;
    [NonSerialized] public VoidCallback? m_OnCompose, m_OnUse, m_OnDetail;

    /// <summary>The shown skin's offer for ever.</summary>
    [NonSerialized] public GameMessages.SkinStoreItemInfo? m_SkinStoreItemInfo;

    public SlitherBody SlitherBody { get; private set; }

    public void UpdateBody(float time) { }
    public void SetSkinID(int skinID, float animatingTime, int tailPipeID, int wingsID, int bodyID) { }
    public void SetOpacity(float opacity) { }
    public void SetNewIconStatus(bool show) { }
    public void Setm_CanComposeIconStatus(bool show) { }
    public void SetPromptRedPointStatus(bool show) { }
    public void SetSkinPieceProgress(int owned, int total) { }
    public void SetComposeBtnStatu(int status, VoidCallback? onCompose) { }
    public void SetUseBtnStatu(bool isShow, VoidCallback? onUse) { }
    public void SetDetailBtnStatu(bool isShow, VoidCallback? onDetail) { }
    public void OnCompose() => m_OnCompose?.Invoke();
    public void OnUse() => m_OnUse?.Invoke();
    public void OnClickDetailBtn() => m_OnDetail?.Invoke();
    public void UpdateExpiredTime() { }
    public int GetRemainingTimes() => 0;
    public int GetExpiredTimeLeft() => 0;
    public void ChangePointCount(int value) { }
}
