/*
 * Sends records through GameNetManager and checks which listeners hear them, in which order and
 * when. LocalRpc only queues a record, from whatever thread; the next Step hands the queue to the
 * listeners on the test's own thread. Listener writes down what it hears and can run an action in
 * the middle of a delivery. Probe reaches the decoding step directly, to show how waiting records
 * are replaced.
 */
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>Records on their way to the listeners of a match.</summary>
public class MatchLinkTests : EngineTest
{
    readonly GameNetManager m_Manager;

    public MatchLinkTests() => m_Manager = new SceneObject("Link", Root).Add<GameNetManager>();

    sealed class Listener : GameNetBehaviour
    {
        public readonly List<string> Heard = [];
        public Action? OnWords;

        public override void OnPong(RpcPong msg) => Heard.Add($"pong {msg.i}");
        public override void OnRpcWitnessWordsGift(RpcWitnessWordsGift msg) => Heard.Add("gift");

        public override void OnRpcWitnessWords(RpcWitnessWords msg)
        {
            Heard.Add("words");
            OnWords?.Invoke();
        }
    }

    static Listener Add() => new SceneObject("Listener", Root).Add<Listener>();

    [Fact]
    public void Records_of_another_thread_come_in_their_order_and_in_one_frame()
    {
        Listener first = Add(), second = Add();
        // A disabled listener still has to hear everything, as the comparison of both lists below
        // shows.
        second.Enabled = false;
        // Queued during the delivery, this record comes after those already waiting but still in
        // the same frame, hence "pong 9" at the end.
        first.OnWords = () => m_Manager.LocalRpc(new RpcPong { i = 9 });
        Thread server = new(() =>
        {
            m_Manager.LocalRpc(new RpcWitnessWords());
            m_Manager.LocalRpc(new RpcPong { i = 1 });
            m_Manager.LocalRpc(new RpcWitnessWordsGift());
            m_Manager.LocalRpc(new CmdPing());
        });
        server.Start();
        // Joining before the Step makes sure that all four records are waiting when the frame
        // begins.
        server.Join();
        Step();
        Assert.Equal(["words", "pong 1", "gift", "pong 9"], first.Heard);
        Assert.Equal(first.Heard, second.Heard);
        // CmdPing is a record that goes to no listener, so it is counted as unknown and doesn't
        // stop the others.
        Assert.Equal(1, m_Manager.UnkownMsgCount);

        m_Manager.LocalRpc(new RpcPong());
        // Drops what still waits, so the pong is not delivered and the count stays at four.
        m_Manager.ClearLocalRpc();
        Step();
        Assert.Equal(4, first.Heard.Count);
    }

    sealed class Probe : LightNetManager<GameNetBehaviour>
    {
        /// <summary>
        /// Packs the record as for the wire and returns whether decoding has added a new entry to
        /// the waiting list.
        /// </summary>
        public static bool Decode(object record, List<object?> waiting) => OnDecodePacket(LightMessageEncoder.PackMessage(record), waiting);
    }

    [Fact]
    public void Only_the_newest_of_a_discardable_record_waits_in_the_place_of_the_first()
    {
        List<object?> waiting = [];
        Assert.True(Probe.Decode(new RpcWitnessTotal { num = 1 }, waiting));
        Assert.True(Probe.Decode(new RpcPong { i = 1 }, waiting));
        // False, since the newer total takes over the entry of the older one. The list then reads
        // total 2, pong 1, pong 2: the total keeps its early place, and both pongs stay.
        Assert.False(Probe.Decode(new RpcWitnessTotal { num = 2 }, waiting));
        Assert.True(Probe.Decode(new RpcPong { i = 2 }, waiting));
        Assert.Equal([2, 1, 2], waiting.Select(record => record is RpcWitnessTotal total ? total.num : ((RpcPong)record!).i));
    }

    [Fact]
    public void One_listener_that_fails_or_ends_does_not_keep_the_record_from_the_others()
    {
        Listener failing = Add(), ended = Add(), last = Add();
        Listener? late = null;
        // Changes the listeners in the middle of a delivery: one is destroyed before its turn, one
        // is added, and the action then throws. The destroyed one hears nothing, the last and the
        // late one hear the record once, and a single error is logged.
        failing.OnWords = () =>
        {
            ended.Owner.Destroy();
            late = Add();
            throw new InvalidOperationException("broken");
        };
        m_Manager.LocalRpc(new RpcWitnessWords());
        Step();
        Assert.Equal((0, 1, 1), (ended.Heard.Count, last.Heard.Count, late!.Heard.Count));
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void The_first_link_outlives_its_scene_and_stays_the_only_one()
    {
        // Replacing the scene must not destroy the first manager, and a second one has to give way
        // to it.
        var second = new SceneObject("Link", Scenes.Replace("Next").Root).Add<GameNetManager>();
        Assert.Same(m_Manager, GameNetManager.Inst);
        Assert.False(second.Alive());
    }
}
