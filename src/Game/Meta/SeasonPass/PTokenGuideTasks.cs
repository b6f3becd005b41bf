namespace Game;

/// <summary>Stands beside the presenter of a guide, and lifts its mask above the rest of the screen, with tip and finger above the mask.</summary>
public abstract class PTokenGuideTask : Component
{
    protected NewPlayerGuideCtrl? mGuide;

    /// <summary>Seconds in which the screen comes to rest, and the presenter makes its other pieces.</summary>
    protected virtual float Delay => .1f;

    protected abstract void ResetPos(SceneObject mask);

    protected override void OnCreated()
    {
        mGuide = Owner.Get<NewPlayerGuideCtrl>();
        mGuide?.OnHoleMaskUISet += OnHoleMaskUISet;
    }

    protected void Lift(SceneObject mask, SceneObject parent)
    {
        mask.AnchoredPosition = Vector2.Zero;
        mask.SetParent(parent);
        mask.Scale = Vector3.One;
    }

    void OnHoleMaskUISet(SceneObject mask) => this.After(Delay, () =>
    {
        ResetPos(mask);
        // A guide that shows again later does so without its mask, so its pieces stand beside the mask and not in it: the finger over the tip.
        foreach (SceneObject? piece in (SceneObject?[])[mGuide!.m_FingerObj, mGuide.m_TipObj])
        {
            piece?.SetParent(mask.Parent!);
            piece?.SiblingIndex = mask.SiblingIndex + 1;
        }
    });
}

/// <summary>For the guide to the card in the lobby.</summary>
public class LobbyPTokenPlayerGuideTask : PTokenGuideTask
{
    protected override void ResetPos(SceneObject mask)
    {
        if (UILobby.Current is not { } lobby) return;
        // What greets the player meanwhile stays above it.
        Lift(mask, lobby.m_PopupContainer.Parent!);
        mask.SiblingIndex = lobby.m_PopupContainer.SiblingIndex;
    }
}

/// <summary>For the guide to buying the pass.</summary>
public class PTokenPlayerGuideBuyTask : PTokenGuideTask
{
    const float c_MaskSeconds = 3;
    static readonly Vector2 s_Rim = new(24, 12);

    public SceneObject m_Parent;

    protected override float Delay => .01f;

    /// <summary>The button is wider where it stands alone.</summary>
    protected override void ResetPos(SceneObject mask)
    {
        Lift(mask, m_Parent);
        if (mGuide?.m_CallBackButton is { } button) mask.SizeDelta = button.Owner.Size + s_Rim;
        // Who doesn't want to see the offer goes on with the tasks.
        this.After(c_MaskSeconds, () =>
        {
            if (mask.Alive()) mask.SetActive(false);
            // The button stands elsewhere on the other tab.
            mGuide?.m_FingerObj?.SetParent(Owner);
        });
    }
}

/// <summary>For the guide at the first look at the page.</summary>
public class PTokenPlayerGuideStartTask : PTokenGuideTask
{
    public SceneObject m_Parent;

    /// <summary>From the middle of the mask.</summary>
    public Vector2 newTipPos = new(0, -120);

    protected override void ResetPos(SceneObject mask)
    {
        Lift(mask, m_Parent);
        mGuide?.m_TipObj?.Position = new(mask.ToScene(newTipPos), 0);
    }
}
