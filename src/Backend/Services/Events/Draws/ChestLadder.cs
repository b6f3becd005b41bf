using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Chests that open one after the other for keys. Each match brings a key, up to a number a day; at the week's end they open by themselves,
/// as far as the keys go.
/// </summary>
sealed class ChestLadder : Service
{
    const int c_KeysADay = 5;
    const string c_Keys = "keys", c_Opened = "opened";

    public override void AddSampleData()
    {
        Run(Me).Add(c_Opened);
        Run(Me).Add(c_Keys, 3);
    }

    public HttpResponseBoxActivity Info(HttpRequestBoxActivity request) =>
        new() { boxID = Next(Me)?.Id ?? 0, selfKeys = Run(Me).Count(c_Keys), totalKeysTdy = Me.Today(nameof(ChestLadder)), maxKeysTdy = c_KeysADay };

    public static void FindKey(Account player)
    {
        if (player.Today(nameof(ChestLadder)) >= c_KeysADay) return;
        player.CountToday(nameof(ChestLadder));
        Run(player).Add(c_Keys);
    }

    /// <summary>Takes the keys for the next chest; any other is refused.</summary>
    public static void Unlock(World world, int boxID)
    {
        world.Calendar.MustRun(nameof(HttpResponseSettings.boxActivityStartTime));
        EventRun run = Run(world.Me);
        if (Next(world.Me) is not { } chest || chest.Id != boxID || run.Count(c_Keys) < chest.NeedKeys) throw new Refusal(Problem.NotYetClaimable);
        run.Add(c_Keys, -chest.NeedKeys);
        run.Add(c_Opened);
    }

    public override string CollectRest()
    {
        while (World.Calendar.Runs(nameof(HttpResponseSettings.boxActivityStartTime)) && Next(Me) is { } chest && Run(Me).Count(c_Keys) >= chest.NeedKeys)
        {
            Unlock(World, chest.Id);
            Me.Open(chest);
        }
        return "连环宝箱";
    }

    static EventRun Run(Account player) => player.Run(nameof(ChestLadder));
    static BoxInfo? Next(Account player) => LocalResources.GetBoxListByType(BoxType.Activity).ElementAtOrDefault(Run(player).Count(c_Opened));
}
