/*
 * Draws the player's talk with the help desk and passes on what they type. The desk sits on the
 * phone's object and keeps the lines, so closing this screen loses none. Each change the desk
 * signals redraws the whole list, and the desk counts as read only while the screen is open.
 */
namespace Game;

/// <summary>The conversation with <see cref="SimulatedHelpDesk"/>.</summary>
public class PhoneServiceUI : UIEventListener, IExample
{
    public enum Speaker { Desk, Own }

    const float c_WidestQuestion = 700, c_Edges = 56;

    public ScrollRect m_Scroll;
    public SceneObject m_Lines;

    /// <summary>A line of the talk, which has a look for each <see cref="Speaker"/>.</summary>
    public UIStateItem m_Line;
    public InputField m_Question;

    SimulatedHelpDesk m_Desk;

    public override void OnEnterUI(int param)
    {
        m_Desk = SimulatedPhone.TurnOn()!.Owner.GetOrAdd<SimulatedHelpDesk>();
        m_Desk.SetRead(true);
        Opening.OnEnd(() => m_Desk.SetRead(false));
        Opening.Follow(m_Desk.OnChanged, Draw);
    }

    public void Send()
    {
        if (m_Question.Value.Trim() is { Length: > 0 } question) Ask(question);
        else UILobby.Current?.ShowTips("先写下你的问题吧");
        // Cleared after a blank question too, so leftover spaces don't stay in the field.
        m_Question.Value = "";
    }

    public void Ask(string question) => m_Desk.Ask(question);

    void Draw()
    {
        m_Lines.Fill(m_Line, m_Desk.Lines, static (row, line) =>
        {
            // The state comes first, because the active object used below is the look it selects.
            row.By<Speaker>().State = line.Own ? Speaker.Own : Speaker.Desk;
            Text words = row.ActiveObject!.GetBelow<Text>(inactiveToo: true)!;
            words.Value = line.Text;
            // Own lines shrink to their words: 200 wide gives 256, while 680 would give 736 and is
            // held at 700.
            if (line.Own) row.ActiveObject.SizeDelta = row.ActiveObject.SizeDelta with { X = Math.Min(words.PreferredWidth + c_Edges, c_WidestQuestion) };
        });
        // Once the rows have their places.
        Opening.After(0, () => m_Scroll.VerticalNormalizedPosition = 0);
    }

    IEnumerable<ExampleState> IExample.States => [new("asked", () => Ask("怎么才能赢？"))];
}
