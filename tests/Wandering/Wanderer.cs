using Engine;
using Game;

namespace Tests;

/// <summary>
/// A player who presses, types, drags and goes back without a plan, and prefers what was pressed least.
/// The same seed presses the same things as long as the game answers the same.
/// </summary>
sealed class Wanderer(int seed, SilentDevice device, Action<SceneObject> point)
{
    /// <summary>More of these than any way home needs.</summary>
    const int c_MostSteps = 40;

    static readonly string[] s_Words = ["你好", "一起玩吗", "123456", "13800000000", "<b>甜</b>", "{0}", " ", "😀", "很长很长很长很长很长很长很长很长很长很长很长很长的话"];

    readonly Random m_Chance = new(seed);
    readonly Dictionary<string, int> m_Pressed = [];
    readonly Queue<string> m_Trail = new();

    /// <summary>The last things that it did, for whoever looks for a fault.</summary>
    public string Trail => string.Join(" > ", m_Trail);

    static bool IsInMatch => InGameScene.Inst != null;

    public void Act()
    {
        if (IsInMatch && InGameScene.Inst!.Owner.Get<SteeringBot>() == null) InGameScene.Inst.Owner.Add<SteeringBot>();
        Selectable? thing = Choose();
        if (thing is InputField field) Type(field);
        else if (thing != null && !m_Chance.Is(12)) Press(thing.Owner);
        else if (thing != null && m_Chance.Is(2)) Drag(thing.Owner);
        else PressEscape();
        ScreenTrial.Pass(m_Chance.Next(1, 12) * .15);
    }

    /// <summary>Goes back until the lobby's first page is free. A match is left as a player leaves it.</summary>
    public void GoHome()
    {
        string before = Trail;
        for (int step = 0; step < c_MostSteps && !IsHome(); step++)
        {
            // Escape takes back the question whether to leave a match; its last button says yes.
            if (step % 4 == 0 && IsInMatch && UILobby.Current?.Top?.Owner.GetAllBelow<Button>().FindLast(Looks.CanBePressed) is { } yes) Press(yes.Owner);
            // Some questions want an answer, and the agreement a tick before it.
            else if (UILobby.Current != null && step % 4 < 3) PressEscape();
            else if (Scenes.GetAll<Toggle>().Find(static tick => !tick.IsOn && Looks.CanBePressed(tick)) is { } tick) Press(tick.Owner);
            else if (Choose() is { } answer) Press(answer.Owner);
            ScreenTrial.Pass(1);
        }
        Assert.True(IsHome(), $"There is no way home from {Scenes.Active.Name}, {UILobby.Current?.Top?.Owner}, after {before}");
    }

    static bool IsHome() => UILobby.Current is { InHome: true } && GameLobbyUI.Inst?.mLobbyHome != null && !IsInMatch;

    Selectable? Choose()
    {
        List<Selectable> shown = [.. Scenes.GetAll<Selectable>().Where(static thing => thing.IsInteractable && Looks.CanBePressed(thing))];
        if (shown.Count == 0) return null;
        int least = shown.Min(Presses);
        List<Selectable> rare = shown.FindAll(thing => Presses(thing) <= least + 1);
        return rare[m_Chance.Next(rare.Count)];
    }

    int Presses(Selectable thing) => m_Pressed.GetValueOrDefault(NameOf(thing.Owner));

    /// <summary>Rows of a list share a name, and so do the same button's places on one page.</summary>
    static string NameOf(SceneObject thing) => $"{thing.Parent?.Parent?.Name}/{thing.Parent?.Name}/{thing.Name}";

    void Press(SceneObject thing)
    {
        Count(thing);
        Hold(thing);
        device.Input.Left = false;
        Frames.Step(.02);
    }

    void Drag(SceneObject thing)
    {
        Count(thing);
        Hold(thing);
        for (int step = 0; step < 5; step++)
        {
            device.Input.Mouse += new System.Numerics.Vector2(m_Chance.Next(-80, 80), m_Chance.Next(-80, 80));
            Frames.Step(.02);
        }
        device.Input.Left = false;
        Frames.Step(.02);
    }

    void Type(InputField field)
    {
        Press(field.Owner);
        device.Input.Typed = s_Words[m_Chance.Next(s_Words.Length)];
        Frames.Step(.02);
    }

    void Hold(SceneObject thing)
    {
        point(thing);
        Frames.Step(.02);
        device.Input.Left = true;
        Frames.Step(.02);
    }

    void PressEscape()
    {
        Remember("Escape in " + UILobby.Current?.Top?.Owner.Name);
        device.Input.Keys.Add(Key.Escape);
        Frames.Step(.02);
        device.Input.Keys.Clear();
        Frames.Step(.02);
    }

    void Count(SceneObject thing)
    {
        string name = NameOf(thing);
        m_Pressed[name] = m_Pressed.GetValueOrDefault(name) + 1;
        Remember(name);
    }

    void Remember(string what)
    {
        m_Trail.Enqueue(what);
        if (m_Trail.Count > 45) m_Trail.Dequeue();
    }
}

static class RandomExtensions
{
    /// <summary>Once in so many times.</summary>
    public static bool Is(this Random chance, int times) => chance.Next(times) == 0;
}
