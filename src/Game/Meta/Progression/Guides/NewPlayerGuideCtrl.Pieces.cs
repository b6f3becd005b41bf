namespace Game;

/// <summary>Where the arrow of a guide's tip points.</summary>
public enum TipDirection { Down, Up, Left, Right }

// What it points with. Each piece is made when it is first needed, below the presenter unless it is given a parent.
public partial class NewPlayerGuideCtrl
{
    public bool m_ShowTip;
    public TipDirection m_TipDirection;
    public SceneObject? m_TipParent;
    public string m_TipText = "";
    public Vector3 m_TipPos = new(0, 120, 0), m_TipScale = Vector3.One;

    public bool m_ShowFinger;
    public SceneObject? m_FingerParent;
    public Vector3 m_FingerPos, m_FingerScale = Vector3.One;
    public bool m_EnableEffectCtrl = true;

    public bool m_ShowHoleMaskUI;
    public SceneObject? m_HoleMaskParent;
    public Vector3 m_HoleMaskUIPos;
    public Vector2 m_HoleMaskUISize = new(300, 100);

    /// <summary>The mask; with <see cref="needCopyMask"/> the template gives one to copy.</summary>
    public HoleMaskUI? m_HoleMaskUI;
    public bool needCopyMask;

    /// <summary>For those who move the mask.</summary>
    [NonSerialized] public ObjectCallback<SceneObject>? OnHoleMaskUISet;
    [NonSerialized] public SceneObject? m_TipObj, m_FingerObj;

    bool hasMaskInited;

    /// <summary>Only at the first showing: a player who comes back to a guide is not held again.</summary>
    public void ShowHoleMaskUI()
    {
        if (hasMaskInited) return;
        hasMaskInited = true;
        if (!needCopyMask) m_HoleMaskUI ??= ConfirmCtrl.Inst?.CreateHoleMask(m_HoleMaskParent ?? Owner, m_HoleMaskUIPos);
        else if (m_HoleMaskUI != null)
        {
            m_HoleMaskUI.Owner.SetActive(false);
            m_HoleMaskUI = m_HoleMaskUI.Copy(m_HoleMaskParent ?? Owner);
            m_HoleMaskUI.Owner.LocalPosition = m_HoleMaskUIPos;
        }
        if (m_HoleMaskUI == null) return;
        m_HoleMaskUI.Owner.SetActive(true);
        m_HoleMaskUI.SetInfo(m_HoleMaskUISize.X, m_HoleMaskUISize.Y, OnHoleClicked);
        OnHoleMaskUISet?.Invoke(m_HoleMaskUI.Owner);
    }

    public void ShowTip() =>
        Activate(m_TipObj ??= Place(ConfirmCtrl.Inst?.CreateTip(m_TipText, m_TipParent ?? Owner, m_TipPos, (int)m_TipDirection), m_TipPos, m_TipScale));

    /// <summary>Has it point from the other side.</summary>
    public void Mirror()
    {
        m_TipPos.X = -m_TipPos.X;
        if (m_TipDirection is TipDirection.Left or TipDirection.Right)
            m_TipDirection = m_TipDirection == TipDirection.Left ? TipDirection.Right : TipDirection.Left;
    }

    public void ShowFinger() => Activate(m_FingerObj ??= Place(ConfirmCtrl.Inst?.CreateFinger(m_FingerParent ?? Owner, m_FingerPos),
        m_FingerPos, m_FingerScale));

    static SceneObject? Place(SceneObject? piece, Vector3 at, Vector3 scale)
    {
        if (piece == null) return null;
        (piece.Scale, piece.AnchoredPosition) = (scale, at.AsVector2());
        // What points at a button near the lower edge would be cut off. Higher up it stands beside the words.
        if (Canvas.Of(piece)?.Owner is not { } screen) return piece;
        float below = screen.ToScene(screen.Corner).Y - piece.ToScene(piece.Corner).Y;
        if (below > 0) piece.AnchoredPosition += new Vector2(3.5f * below, below);
        return piece;
    }

    void Activate(SceneObject? piece)
    {
        piece?.Get<UIEffectController>()?.Enabled = m_EnableEffectCtrl;
        piece?.SetActive(true);
    }

    void HidePieces()
    {
        m_HoleMaskUI.IfAlive()?.Owner.SetActive(false);
        m_FingerObj?.SetActive(false);
        m_TipObj?.SetActive(false);
    }

    void OnHoleClicked()
    {
        m_CallBackButton?.Clicked.Raise();
        Hide(m_GuideType);
    }
}
