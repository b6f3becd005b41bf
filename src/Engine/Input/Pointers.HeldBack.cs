using System.Numerics;

namespace Engine;

// Presses that are made while something is under way, such as a request, are neither lost nor disturb it: they wait in a queue.
public static partial class Pointers
{
    static Component? s_HeldBackBy;
    static double s_HeldBackUntil;

    public static bool AreHeldBack => s_HeldBackBy is { Running: true };

    /// <summary>
    /// Keeps presses for later, until <see cref="LetGo"/>. Then they are told in their order, each if it still meets what it was made on; but not
    /// the second one of a double click, which would do again what the first one did.
    /// </summary>
    public static void HoldBack(Component by) => s_HeldBackBy = by;

    public static void LetGo(Component by)
    {
        if (s_HeldBackBy != by) return;
        s_HeldBackBy = null;
        s_HeldBackUntil = Clock.RealTime;
    }

    static void ForgetHeldBack()
    {
        s_HeldBackBy = null;
        s_HeldBackUntil = double.NegativeInfinity;
    }

    /// <summary>
    /// While presses are held back a pointer's button stays as it was; afterwards the pointer goes through what it did, a step a frame. False for a
    /// press that is to do nothing.
    /// </summary>
    static bool TakeTurn(PointerEvent pointer, ref Vector2 at, ref bool down)
    {
        double madeAt = Input.PressedAt;
        if (down != pointer.Touches && (pointer.Late.Count > 0 || AreHeldBack && !IsOneMore(ButtonAt(at))))
            pointer.Late.Enqueue((at, down, madeAt, On(at)));
        pointer.Touches = down;
        if (pointer.Late.Count > 0)
        {
            if (AreHeldBack)
            {
                down = pointer.Down;
                return true;
            }
            (at, down, madeAt, var meant) = pointer.Late.Dequeue();
            if (On(at) != meant)
            {
                if (down) return false;
                pointer.Clicked = null;
            }
        }
        return !down || pointer.Down || Counts(at, madeAt);
    }

    /// <summary>What lies there, and all that its row says: after an answer something else may stand in the same row.</summary>
    static (Graphic? On, string Row) On(Vector2 at)
    {
        Graphic? on = Renderer.Hit(at);
        SceneObject? row = on?.Owner;
        while (row != null && row.Parent?.Get<RowPool>() == null) row = row.Parent;
        return (on, row == null ? "" : string.Join("\n", row.GetAllBelow<Text>().ConvertAll(static text => text.Value)));
    }
}
