using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Those who only watch: whom they follow, how many they are, and the words, flowers and gifts that they send to that player. Every
/// match has it. What costs something is only passed on once the web's side has said that it was paid.
/// </summary>
sealed class Audience : MatchPart
{
    const int c_Phrases = 6, c_LongestWords = 60, c_MostFlowers = 100, c_Leaders = 3;
    const float c_WordsPause = .3f, c_FansFrom = 45, c_FanPause = 7;

    /// <summary>
    /// Phrases of invented people, who don't see what happens and so warn of nothing. The first fits also who is out, the last whoever isn't first yet.
    /// </summary>
    static readonly int[] s_Cheers = [1, 2, 3, 6];

    /// <summary>What is kept of a client.</summary>
    sealed class Guest
    {
        public int Total = -1, Beside = -1, PaidWords, PaidFlowers;
        public float NextWords;
        public bool IsShielded, IsAnnounced;
    }

    readonly Dictionary<Viewer, Guest> m_Guests = [];
    readonly List<(uint RoleID, string Name, Seat Seat)> m_Fans = [];
    float m_NextFanTurn = c_FanPause;

    /// <summary>Invented people who may come to watch. They join whoever is watched, and a player who leads.</summary>
    public Queue<(uint RoleID, string Name)> Onlookers { get; set; } = [];

    /// <summary>Not the match's own: a seed gives the same match, whoever watches.</summary>
    Random Dice => field ??= new Random(Match.ID);

    IEnumerable<Seat> Watched => Match.Viewers.Where(static viewer => viewer is { Seat: null, IsWatching: true }).Select(static viewer => viewer.Followed)
        .Concat(m_Fans.Select(static fan => fan.Seat));

    public int CountFor(Seat seat) => Watched.Count(watched => watched == seat);

    public void PayWords(uint sender)
    {
        if (ViewerOf(sender) is { } viewer) Of(viewer).PaidWords++;
    }

    public void PayFlowers(uint sender, uint receiver, int count)
    {
        if (ViewerOf(sender) is { } viewer && viewer.Followed.ID == receiver) Of(viewer).PaidFlowers += count;
    }

    public void ShowGift(uint sender, uint receiver, int giftID, int count)
    {
        if (ViewerOf(sender) is { } viewer && Match.SeatOf(receiver) is { } seat)
            Show(seat, new RpcWitnessWordsGift
            {
                type = BulletData.BulletType, id = sender, name = viewer.Name, wordID = InGameFlowerPanel.GiftWord,
                giftID = giftID, cnt = count
            });
    }

    public override void Welcome(Viewer viewer)
    {
        Guest guest = Of(viewer);
        guest.Total = guest.Beside = -1;
        if (viewer.Seat != null || guest.IsAnnounced) return;
        guest.IsAnnounced = true;
        foreach (Viewer other in Match.Viewers)
            if (other != viewer && other.Followed == viewer.Followed && other.IsWatching)
                other.Send(new RpcWitnessNewAdd { id = viewer.RoleID, name = viewer.Name });
    }

    public override void Command(Viewer from, CmdOrRpc command)
    {
        Guest guest = Of(from);
        switch (command)
        {
            case CmdShieldBulletScreen wish:
                guest.IsShielded = wish.shield;
                break;
            case CmdSwitchWitness wish when MayRoam(from) && (wish.followID == 0 ? NextAfter(from.Followed) : Match.SeatOf((uint)wish.followID)) is { } seat
                && CanBeWatched(seat):
                guest.PaidFlowers = 0;
                Match.Switch(from, seat);
                break;
            case CmdSendWords { wordID: BulletData.FlowerWord }:
                // The client tells of each request, however many flowers it was for.
                for (int i = 0; i < Math.Min(guest.PaidFlowers, c_MostFlowers); i++) Say(from.RoleID, from.Name, from.Followed, BulletData.FlowerWord);
                guest.PaidFlowers = 0;
                break;
            case CmdSendWords { wordID: >= 1 and <= c_Phrases } phrase when Match.Time >= guest.NextWords:
                guest.NextWords = Match.Time + c_WordsPause;
                Say(from.RoleID, from.Name, from.Followed, phrase.wordID);
                break;
            case CmdSendCustomWords { words.Length: > 0 and <= c_LongestWords } own when guest.PaidWords > 0:
                guest.PaidWords--;
                Show(from.Followed, new RpcCustomWitnessWords { id = from.RoleID, name = from.Name, words = own.words });
                break;
        }
    }

    public override void Tick()
    {
        if (Match.Time < m_NextFanTurn) return;
        m_NextFanTurn = Match.Time + c_FanPause * (.5f + Dice.NextSingle());
        m_Fans.RemoveAll(fan => !CanBeWatched(fan.Seat));
        foreach (Viewer viewer in Match.Viewers)
            if (viewer.IsWatching) TendFans(viewer.Followed, attracts: viewer.Seat == null || Match.Time >= c_FansFrom && viewer.Seat.Rank <= c_Leaders);
    }

    public override void Map(Viewer viewer, RpcMiniMapSync map)
    {
        // A latecomer may have taken the seat.
        if (viewer.Seat == null && !Match.Seats.Contains(viewer.Followed)) Match.Switch(viewer, Match.Standings.Order[0]);
        Guest guest = Of(viewer);
        int total = Watched.Count(), beside = CountFor(viewer.Followed);
        if (total != guest.Total) viewer.Send(new RpcWitnessTotal { num = guest.Total = total });
        if (beside != guest.Beside) viewer.Send(new RpcWitnessMy { num = guest.Beside = beside });
    }

    /// <summary>Not who still has a team in the match, nor in a competition: they could tell what they see.</summary>
    bool MayRoam(Viewer viewer) => Match.SeatOf(viewer.RoleID) is not { IsFinished: false } && Match.Mode.SpecType != SpecialGameType.OFFICIAL_COMPITITION;

    bool CanBeWatched(Seat seat) => seat is { Kind: not SeatKind.Wild, IsFinished: false } && Match.Seats.Contains(seat);

    /// <summary>The next by slot who lives, so that asking again and again comes by all of them.</summary>
    Seat? NextAfter(Seat seat) => Match.Seats.Where(other => other != seat && other.Snake != null && CanBeWatched(other))
        .MinBy(other => (byte)(other.Slot - seat.Slot));

    void TendFans(Seat seat, bool attracts)
    {
        var fans = m_Fans.FindAll(fan => fan.Seat == seat);
        if (attracts && Dice.Next(1 + fans.Count) == 0 && Onlookers.TryDequeue(out var comer))
        {
            m_Fans.Add((comer.RoleID, comer.Name, seat));
            Match.Tell(seat, new RpcWitnessNewAdd { id = comer.RoleID, name = comer.Name });
            fans.Add(m_Fans[^1]);
        }
        if (fans.Count == 0 || !attracts) return;
        (uint roleID, string name, _) = fans[Dice.Next(fans.Count)];
        Say(roleID, name, seat, s_Cheers[Dice.Next(seat.Snake == null ? 1 : seat.Rank == 1 ? s_Cheers.Length - 1 : s_Cheers.Length)]);
    }

    void Say(uint roleID, string name, Seat to, int wordID) =>
        Show(to, new RpcWitnessWords { type = BulletData.BulletType, id = roleID, name = name, wordID = wordID });

    void Show(Seat seat, CmdOrRpc record)
    {
        foreach (Viewer viewer in Match.Viewers)
            if (viewer.Followed == seat && viewer.IsWatching && !Of(viewer).IsShielded) viewer.Send(record);
    }

    Viewer? ViewerOf(uint roleID) => Match.Viewers.FirstOrDefault(viewer => viewer.RoleID == roleID && viewer.IsWatching);
    Guest Of(Viewer viewer) => m_Guests.GetValueOrDefault(viewer) ?? (m_Guests[viewer] = new());
}
