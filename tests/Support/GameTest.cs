using System.Numerics;
using System.Reflection;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests that use the game's templates, texts and tables. Nobody is logged in.</summary>
public abstract class GameTest : EngineTest
{
    protected GameTest()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        Backend.MatchArena.Read();
        LocalPlayerDatabase.Restart();
        UtcTimeStamp.offset = 0;
    }

    public override void Dispose()
    {
        LocalPlayerDatabase.Restart();
        base.Dispose();
    }

    /// <summary>Makes the front of the shop and the device as it is when the program starts.</summary>
    protected static void RestartAdapter()
    {
        foreach (FieldInfo field in typeof(AndroidSDKAdapter).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            if (!field.IsLiteral && !field.IsInitOnly) field.SetValue(null, null);
    }

    /// <summary>Clicks beside a dialog.</summary>
    /// <param name="meanwhile">Happens while the button is down.</param>
    protected void PressBeside(Action? meanwhile = null)
    {
        Device.Input.Mouse = new(20);
        Step();
        Device.Input.Left = true;
        Step(2);
        meanwhile?.Invoke();
        Device.Input.Left = false;
        Step(2);
    }

    /// <summary>A head that is drawn turning slower than its server has it is jerked on by each sync.</summary>
    protected static void AssertTurnsEvenly(PlayerController player)
    {
        List<float> turns = [];
        for (int i = 0; i < 90; i++)
        {
            Vector2 heading = Vector2.Normalize(player.SlitherBody.Speed), left = new(-heading.Y, heading.X);
            player.SetTargetDirection(left);
            Step();
            turns.Add(Vector2.Dot(Vector2.Normalize(player.SlitherBody.Speed), left));
        }
        turns.RemoveRange(0, 30);
        Assert.True(turns.Min() > turns.Max() * .7f, $"from {turns.Min()} to {turns.Max()}");
    }

    /// <summary>Goes on to a moment of the servers' time.</summary>
    protected static void TurnClockTo(int time) => Date = Clock.Utc().AddSeconds(time - UtcTimeStamp.Now);

    protected static void PassMidnight() => TurnClockTo(UtcTimeStamp.NextDayTimeStampUnix);
}
