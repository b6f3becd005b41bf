/*
 * Moves the lever's parts down by m_ExitPosY while it is pressed, and back when the finger lifts
 * or slides off. Show works from the resting places read in OnStart, so repeated presses don't add
 * up.
 */
namespace Game;

/// <summary>A lever whose parts go down under the finger.</summary>
public class DecorateNewActivityButton : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public SceneObject[] m_Parts;
    public float m_ExitPosY = 13;

    Vector2[] m_Rests = [];
    bool m_Pressed;

    public void OnPointerDown(PointerEvent pointer) => Show(m_Pressed = true);
    public void OnPointerUp(PointerEvent pointer) => Show(m_Pressed = false);
    public void OnPointerEnter(PointerEvent pointer) => Show(m_Pressed);
    /// <summary>
    /// m_Pressed stays as it is, so a finger that slides back in pushes the lever down again.
    /// </summary>
    public void OnPointerExit(PointerEvent pointer) => Show(down: false);

    protected override void OnStart() => m_Rests = Array.ConvertAll(m_Parts, static part => part.AnchoredPosition);

    void Show(bool down)
    {
        foreach ((SceneObject part, Vector2 rest) in m_Parts.Zip(m_Rests)) part.AnchoredPosition = rest - new Vector2(0, down ? m_ExitPosY : 0);
    }
}
