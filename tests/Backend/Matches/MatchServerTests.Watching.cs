using Backend;
using Game;
using GameMessages;

namespace Tests;

public partial class MatchServerTests
{
    Client WatchAnn()
    {
        Client bob = LogIn("bob");
        Enter(m_Ann);
        Assert.Contains(Ask(bob, new HttpRequestWitnessList()).witnessList, entry => entry.roleID == m_Ann.ID);
        bob.Start = Ask(bob, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_WITNESS });
        Connect(bob);
        bob.Link.Send(Login(bob));
        bob.Link.Send(new CmdSceneLoadComplete());
        Until("he sees her", () => Sees(bob, m_Ann.ID));
        return bob;
    }

    [Fact]
    public void The_watched_player_gets_what_a_spectator_sends_once_it_is_paid_and_unless_she_has_switched_it_off()
    {
        Client bob = WatchAnn();
        SendAll();
        Assert.Equal(bob.ID, Assert.Single(m_Ann.Link.Heard<RpcWitnessNewAdd>()).id);
        Assert.Equal((1, 1), (m_Ann.Link.Heard<RpcWitnessTotal>().Last().num, m_Ann.Link.Heard<RpcWitnessMy>().Last().num));
        Assert.Equal([2], Words());
        Assert.Empty(m_Ann.Link.Heard<RpcCustomWitnessWords>());

        Ask(bob, new HttpRequestSendFlower { receiverRoleID = m_Ann.ID, count = 3 });
        Ask(bob, new HttpRequestSendCustomWords());
        SendAll();
        SendAll();
        Assert.Equal([2, 0, 0, 0, 2, 2], Words());
        Assert.Equal(bob.ID, Assert.Single(m_Ann.Link.Heard<RpcCustomWitnessWords>()).id);

        m_Ann.Link.Send(new CmdShieldBulletScreen { shield = true });
        Play(1);
        SendAll();
        Assert.Equal(6, Words().Length);

        int[] Words() => [.. m_Ann.Link.Heard<RpcWitnessWords>().Select(static words => words.wordID)];

        void SendAll()
        {
            // The last is one of the server's own announcements.
            foreach (int wordID in new[] { 0, 2, 38 }) bob.Link.Send(new CmdSendWords { wordID = wordID });
            bob.Link.Send(new CmdSendCustomWords { words = "加油" });
            Play(2);
        }
    }

    [Fact]
    public void Only_a_spectator_can_switch_and_only_to_somebody_in_the_match()
    {
        Client bob = WatchAnn();
        uint other = Match.Seats[3].ID;
        m_Ann.Link.Send(new CmdSwitchWitness { followID = (int)other });
        foreach (int wish in new[] { -1, (int)other }) bob.Link.Send(new CmdSwitchWitness { followID = wish });
        Play(2);
        Assert.Equal([m_Ann.ID, other], bob.Link.Heard<RpcReSpawn>().Select(static life => life.playerID).Distinct());
        Assert.All(m_Ann.Link.Heard<RpcReSpawn>(), life => Assert.Equal(m_Ann.ID, life.playerID));
        Assert.Equal((1, 0), (m_Ann.Link.Heard<RpcWitnessTotal>().Last().num, m_Ann.Link.Heard<RpcWitnessMy>().Last().num));
    }
}
