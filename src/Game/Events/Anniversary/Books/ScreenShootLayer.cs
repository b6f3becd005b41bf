/*
 * Flashes a mask image through one tween sequence: alpha goes to 0 in .01 seconds, then to .7, .3,
 * .6 and 0 in .15 seconds each. Reset then hides the mask, and also ends a running flash before
 * Shine starts another.
 */
namespace Game;

/// <summary>The flash of a camera over a page.</summary>
public class ScreenShootLayer : Component
{
    public Image m_ShootingMask;

    Tween m_Flash;

    public void Reset()
    {
        m_Flash.Kill();
        m_ShootingMask.Owner.SetActive(false);
    }

    public void Shine()
    {
        Reset();
        m_ShootingMask.Owner.SetActive(true);
        m_Flash = Tween.Sequence(this).Append(m_ShootingMask.FadeTo(0, .01f));
        foreach (float alpha in (float[])[.7f, .3f, .6f, 0]) m_Flash.Append(m_ShootingMask.FadeTo(alpha, .15f));
        m_Flash.OnComplete(Reset);
    }
}
