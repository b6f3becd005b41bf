/*
 * Checks at several window heights that the parts of a HUD overlap neither each other, nor the
 * notes, nor the middle where the head is, and that they stay on the screen. For each height
 * AssertApart switches on what can be shown, settles the layout and lets Collect gather the things
 * fixed to an edge, each with the boxes of its visible graphics. Box.Meets then compares them in
 * screen units. Faults are gathered over all heights and reported together. The HUD is left with
 * everything switched on.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>Whether what stands beside the arena keeps clear of each other, whatever is shown.</summary>
static class HudLooks
{
    /// <summary>From the flattest window to the highest.</summary>
    static readonly int[] s_Heights = [886, 960, 1000, 1080, 1200, 1440];

    /// <summary>Things that touch are apart.</summary>
    const float c_Touch = 4;

    /// <summary>From the middle of the screen, where the head of the own snake or the watched one is, and its name above or below.</summary>
    static readonly Vector2 s_Head = new(210, 100);

    /// <param name="notes">What is told at the foot. They wait for each other, and may lie outside the HUD.</param>
    public static void AssertApart(SceneObject hud, SilentDevice device, Action settle, params SceneObject[] notes)
    {
        HashSet<string> faults = [];
        foreach (int height in s_Heights)
        {
            device.Screen = (1920, height);
            // The order counts: the caller's settling follows the new size, ShowAll comes after it
            // so that it isn't undone, and the layout has to be settled again before anything is
            // measured.
            settle();
            ShowAll(hud);
            Layout.SettleAll();
            List<(SceneObject Thing, List<Box> Boxes)> things = [];
            Collect(hud, things);
            // Notes are taken out here, so the pairwise and screen checks below don't apply to
            // them.
            things.RemoveAll(thing => notes.Contains(thing.Thing));
            Vector2 middle = new(960, height / 2f);
            // At a height of 1080 this reaches from (750, 440) to (1170, 640).
            Box head = new(middle - s_Head, middle + s_Head);
            foreach (SceneObject note in notes)
            {
                List<Box> boxes = Seen(note);
                // A note that shows nothing would pass each check below without having been
                // tested.
                Assert.NotEmpty(boxes);
                if (boxes.Exists(head.Meets)) faults.Add($"{height}: {Where(note)} meets the own head");
                foreach ((SceneObject other, List<Box> others) in things)
                    if (boxes.Exists(box => others.Exists(box.Meets))) faults.Add($"{height}: {Where(note)} meets {Where(other)}");
            }
            foreach ((int i, (SceneObject one, List<Box> boxes)) in things.Index())
            {
                if (boxes.Exists(box => box.Min.X < -c_Touch || box.Min.Y < -c_Touch || box.Max.X > 1920 + c_Touch || box.Max.Y > height + c_Touch))
                    faults.Add($"{height}: {Where(one)} leaves the screen");
                if (boxes.Exists(head.Meets)) faults.Add($"{height}: {Where(one)} meets the own head");
                // Starting at i + 1 compares each pair once and nothing with itself.
                foreach ((SceneObject other, List<Box> others) in things.Skip(i + 1))
                    if (boxes.Exists(box => others.Exists(box.Meets))) faults.Add($"{height}: {Where(one)} meets {Where(other)}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static void ShowAll(SceneObject hud)
    {
        // Goals stay as they are, and the task is hidden in witness mode. Places with other roles
        // are switched on.
        foreach (HudPlace place in hud.GetAllBelow<HudPlace>(inactiveToo: true))
            if (place.m_Role != HudRole.Goals) place.Owner.SetActive(place.m_Role != HudRole.Task || !GameRuntimeMP.WitnessMode);
        foreach (InGameVoicePanel voice in hud.GetAllBelow<InGameVoicePanel>()) voice.m_PlaybackPane.SetActive(true);
        // Only the first three buttons, 0 to 2, are shown.
        foreach (InGameTeamCmdUI commands in hud.GetAllBelow<InGameTeamCmdUI>())
            foreach ((int team, UICdButton button) in commands.m_CdButtons.Index()) button.Owner.SetActive(team < 3);
        // An active icon under an inactive parent stays unseen, so everything from the icon up to
        // and including its slot is switched on.
        foreach (InGameActiveSkillItem slot in hud.GetAllBelow<InGameActiveSkillItem>(inactiveToo: true))
            for (SceneObject at = slot.m_Icon.Owner; at != slot.Owner.Parent; at = at.Parent!) at.SetActive(true);
        foreach (InGameLevelNSkillUI skills in hud.GetAllBelow<InGameLevelNSkillUI>())
            foreach (SceneObject row in skills.m_Rows.Children) row.SetActive(true);
        foreach (InGameBattleRoyaleRankUI board in hud.GetAllBelow<InGameBattleRoyaleRankUI>())
        {
            // Empty lines would not count as seen, so they get a long text that takes up room.
            // Lines that have a text keep it.
            foreach (Text line in board.Owner.GetAllBelow<Text>(inactiveToo: true))
                if (line.Value == "") line.Value = "大大大大大大大大 击倒了 大大大大大大大大";
            foreach (SceneObject part in board.m_SurvivalTipsFx.Owner.Parent!.Children)
                if (part.Name != "Board") part.SetActive(true);
        }
    }

    static string Where(SceneObject thing) => $"{thing.Parent!.Name}/{thing.Name}";

    /// <summary>Whatever holds on to an edge.</summary>
    static void Collect(SceneObject container, List<(SceneObject, List<Box>)> things)
    {
        foreach (SceneObject child in container.Children)
        {
            if (!child.Active || child.Get<CanvasGroup>() is { Alpha: 0 }) continue;
            // A child stretched over the whole width is taken as a container and searched, without
            // being measured itself. One anchored to the exact centre is left out, and any other
            // counts as one thing.
            if (child.AnchorMin.X == 0 && child.AnchorMax.X == 1) Collect(child, things);
            else if (child.AnchorMin != new Vector2(.5f) || child.AnchorMax != new Vector2(.5f))
            {
                List<Box> boxes = Seen(child);
                if (boxes.Count > 0) things.Add((child, boxes));
            }
        }
    }

    /// <summary>
    /// One box for each graphic instead of one around them all, so that another thing may stand in
    /// a gap between them.
    /// </summary>
    static List<Box> Seen(SceneObject thing) => [.. thing.GetAllBelow<Graphic>().Where(IsSeen).Select(static graphic => Shown(graphic.Owner))];

    /// <summary>Without what is clipped.</summary>
    static Box Shown(SceneObject thing)
    {
        Box box = Box.Of(thing);
        // Each clipping ancestor cuts the box further: 0 to 300 inside a clip from 100 to 200
        // leaves 100 to 200.
        for (SceneObject? at = thing.Parent; at != null; at = at.Parent)
            if (at.Get<ClipRect>() != null) box = new(Vector2.Max(box.Min, Box.Of(at).Min), Vector2.Min(box.Max, Box.Of(at).Max));
        // When nothing is left, the minimum passes the maximum. The default box, an empty one at
        // the origin, then neither meets anything nor leaves the screen.
        return box.Min.X < box.Max.X && box.Min.Y < box.Max.Y ? box : default;
    }

    /// <summary>
    /// The determinant is zero for something scaled to nothing, which is active but can't be seen.
    /// </summary>
    static bool IsSeen(Graphic graphic) => graphic is { Running: true, Color.a: > 0 } and (Image { Sprite: not null, Additive: false } or Text { Value.Length: > 0 })
        && graphic.Owner.World.GetDeterminant() != 0;

    readonly record struct Box(Vector2 Min, Vector2 Max)
    {
        public static Box Of(SceneObject thing)
        {
            (Vector2 a, Vector2 b) = (At(thing, thing.Corner), At(thing, thing.Corner + thing.Size));
            // Sorted for each axis, as the way to screen coordinates may swap which corner has the
            // smaller value.
            return new(Vector2.Min(a, b), Vector2.Max(a, b));
        }

        /// <summary>
        /// The overlap must exceed c_Touch on both axes. From 0 to 100 and from 96 to 200 overlap
        /// by 4 and are apart; from 95 on they meet, if the other axis overlaps as well.
        /// </summary>
        public bool Meets(Box other) => Math.Min(Max.X, other.Max.X) - Math.Max(Min.X, other.Min.X) > c_Touch
            && Math.Min(Max.Y, other.Max.Y) - Math.Max(Min.Y, other.Min.Y) > c_Touch;

        static Vector2 At(SceneObject thing, Vector2 local) => Canvas.Of(thing)!.SceneToScreen(new Vector3(thing.ToScene(local), 0));
    }
}
