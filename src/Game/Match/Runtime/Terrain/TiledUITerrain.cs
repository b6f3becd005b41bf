namespace Game;

/// <summary>A patch that covers the snakes: it stands on the screen, and follows its place in the arena through the camera.</summary>
public abstract class TiledUITerrain : TiledTerrain
{
    /// <summary>Pieces have their own size on a canvas of this height, under a camera that sees so many units up and down.</summary>
    const float c_DesignHeight = 1080, c_DesignView = 3;

    /// <summary>Carries its pieces.</summary>
    public SceneObject m_Container;

    /// <summary>What comes into view is placed before it is seen.</summary>
    public override void Show(bool visible)
    {
        if (visible && !Owner.ActiveSelf) UpdateLawn();
        base.Show(visible);
    }

    public virtual void UpdateLawn()
    {
        if (!m_Initialized || PlayerCamera.Inst?.Camera is not { } camera || Owner.Parent is not { } screen) return;
        Owner.AnchoredPosition = screen.Corner + screen.Size * camera.SceneToViewport(new Vector3(m_WorldPos, 0));
        Owner.Scale = new Vector3(c_DesignView / camera.HalfHeight * screen.Size.Y / c_DesignHeight);
    }

    protected override void OnLateFrame() => UpdateLawn();
}
