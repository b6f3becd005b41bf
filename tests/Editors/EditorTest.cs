/*
 * Gives editor tests their common steps: Open starts an editor and waits until its page is on top,
 * Type fills a field, and Answer presses a button of the message box. Dispose unloads the dynamic
 * resources before the base class cleans up.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests that work in an editor.</summary>
public abstract class EditorTest : PlayingTest
{
    protected static string Made(string table) => $"{EditorConfigPath.m_ClientConfigPath}{table}.csv";

    protected T Open<T>(string editor) where T : Component
    {
        EditorStage.Open(editor);
        return UntilOnTop<T>();
    }

    protected T UntilOnTop<T>() where T : Component
    {
        // Current can still be null while the editor starts, hence the null checks.
        Until($"{typeof(T).Name} is open", static () => UILobby.Current?.Top?.Owner.Get<T>() != null);
        Wait(.5);
        return Lobby.Top!.Owner.Get<T>()!;
    }

    protected static void Type(InputField field, string text)
    {
        // The edit counts as finished only on Blur; until then a value is still being typed.
        field.Focus();
        field.Value = text;
        field.Blur();
        Step(2);
    }

    /// <summary>Presses the button of the message box that has these words.</summary>
    protected void Answer(string words)
    {
        Wait(.5);
        // Single fails if no button, or more than one, has these words.
        Press(Lobby.CurrentPopup()!.Owner.GetAllBelow<Button>().Single(button => button.Owner.GetBelow<Text>()?.Value == words).Owner);
        Wait(.5);
    }

    public override void Dispose()
    {
        DynamicResources.UnInitialize();
        base.Dispose();
    }
}
