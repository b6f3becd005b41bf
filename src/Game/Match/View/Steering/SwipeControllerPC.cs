namespace Game;

/// <summary>Steers towards the mouse; the arrow takes the place of the system's pointer. A finger steers by pulling away from where it came down.</summary>
public partial class SwipeControllerPC : Selectable
{
    public SceneObject m_Arrow;

    /// <summary>Takes the fingers of players who chose a stick. It is away while the mouse steers.</summary>
    public SwipeController? m_Stick;

    /// <summary>Where the mouse lay when the match began: on the card that was clicked, which is no wish to go there.</summary>
    Vector2? m_MouseAtStart;
    bool m_MouseHasMoved;

    protected override void OnFrame()
    {
        if (PlayerController.Inst is not { } player || GameRuntimeMP.WitnessMode || SlitherBody.IsGameOver() || PlayerCamera.Inst?.Camera is not { } camera)
        {
            Rest();
            m_Arrow.SetActive(false);
            Application.PointerVisible = true;
            return;
        }
        if (Input.ByFinger) UpdateMobile(player);
        else UpdateStandalone(player, camera);
        Application.PointerVisible = UILobby.IsPopupSeen;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Rest();
        m_Stick?.Owner.SetActive(false);
        Application.PointerVisible = true;
    }

    void UpdateStandalone(PlayerController player, Camera camera)
    {
        Rest();
        m_Stick?.Owner.SetActive(false);
        Vector2 way = Input.Mouse - camera.SceneToScreen(player.SlitherBody.m_Head!.Position);
        // Nor is it one where it was moved over another window, once the player has left this one for good.
        if (!Input.HasFocus && (m_MouseAtStart == null || InGameSceneMP.Inst is not { IsElsewhere: false })) (m_MouseAtStart, m_MouseHasMoved) = (null, false);
        else m_MouseAtStart ??= Input.Mouse;
        m_MouseHasMoved |= m_MouseAtStart is { } start && Input.Mouse != start;
        // The dead zone: on the head itself the pointer gives no direction, and the snake goes on.
        if (m_MouseHasMoved && way.LengthSquared() > 1) player.SetTargetDirection(Vector2.Normalize(way));
        UpdateArrow(way);
    }

    /// <summary>The arrow shows where the snake is led, and so comes with the mouse's first movement.</summary>
    void UpdateArrow(Vector2 way)
    {
        m_Arrow.SetActive(m_MouseHasMoved);
        m_Arrow.Rotation = MathUtility.GetRotation(way);
        m_Arrow.AnchoredPosition = way * (Owner.Size.X / Math.Max(Renderer.Device.Screen.Width, 1));
    }
}
