using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests in which the servers hand out code that the game didn't come with.</summary>
public abstract class LateCodeTest : PlayingTest
{
    protected static string Published => Files.Place(Publication.Name);
    protected static string Example(string name) => Path.Combine(Content.Root, "..", name);

    protected static void PublishModule(string assembly) => Publish("hotfix_project/hotfix_project.dll.bytes", File.ReadAllBytes(assembly));
    protected static void PublishScript(string lua) => Publish(LuaHotFixManager.FileName, System.Text.Encoding.UTF8.GetBytes(lua));

    protected static void Publish(string name, byte[] code)
    {
        Files.Write("made/" + name, code);
        Publication.Publish(Files.Place("made"), Published);
    }

    /// <summary>Through the first scene, where the game brings itself up to date.</summary>
    protected void StartGame(bool firstTime = true)
    {
        Scenes.Replace(IntroUI.SceneName);
        // What was downloaded is unpacked on a thread of its own, which a busy machine may keep waiting.
        Until("the game is up to date", static () => UILobby.Current?.Top != null || Scenes.Active.Name == UILobby.LobbyName, 600);
        if (firstTime) Agree();
        UntilLobby();
        Wait(1);
    }

    /// <summary>Exactly one error was logged, and it says this.</summary>
    protected void TakeError(string words)
    {
        Assert.Contains(words, Assert.Single(Errors));
        Errors.Clear();
    }

    public override void Dispose()
    {
        DynamicResources.UnInitialize();
        base.Dispose();
    }
}
