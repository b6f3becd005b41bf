using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Each message of start and lobby goes wrong once. A player who answers the boxes gets to a lobby that works.</summary>
public abstract class SpoiledStartTest(string fault) : TroubledStartTest
{
    [Fact]
    public void No_spoiled_answer_is_a_dead_end()
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        PlayUntilCalm("the first start");
        int[] messages = [.. Servers.Faults.Asked.Order()];
        Assert.InRange(messages.Length, 15, 100);
        foreach (int message in messages)
        {
            Restart();
            Servers.Faults.Add($"{message}={fault}");
            Scenes.Replace(IntroUI.SceneName);
            PlayUntilCalm($"{message}={fault}", message);
            Errors.RemoveAll(static error => error.StartsWith("Empty Response", StringComparison.Ordinal));
            Assert.True(Errors.Count == 0, $"{message}={fault}: {string.Join('\n', Errors)}");
            // An answer that can't be read ends the game, with a word.
            if (Application.Quitting && fault == "empty") continue;
            bool answered = false;
            GameHttpManager.Inst!.Send(new HttpRequestAssetsInfo(), _ => answered = true);
            Until($"a request is answered after {message}={fault}", () => answered, 2);
        }
    }
}

// A class for each way, so that different processes can play them.
public class FailedStartTests() : SpoiledStartTest("fail");
public class CutStartTests() : SpoiledStartTest("cut");
public class EmptyStartTests() : SpoiledStartTest("empty");
public class DelayedStartTests() : SpoiledStartTest("delay:60");
public class BusyStartTests() : SpoiledStartTest("refuse:1");
public class ExpiredStartTests() : SpoiledStartTest("refuse:2");
public class RefusedStartTests() : SpoiledStartTest("refuse:1234");
