using System.Collections;

namespace Game;

/// <summary>
/// Keeps the escape key from the pages below for as long as its object is shown, as that keeps presses from them. A button on the object,
/// or on one above it, is pressed instead.
/// </summary>
public class EscapeCover : Component
{
    protected override void OnEnabled() => this.StartRoutine(Heed());

    /// <summary>Routines come before the pages, which would else go back.</summary>
    IEnumerator Heed()
    {
        while (true)
        {
            if (Input.Pressed(Key.Escape))
            {
                Input.Take(Key.Escape);
                Owner.GetAbove<Button>()?.Click();
            }
            yield return null;
        }
    }
}
