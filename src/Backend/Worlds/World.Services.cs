namespace Backend;

// The service locator, with the services that others ask for something. All of them are found by themselves; who needs another one adds a line here.
sealed partial class World
{
    public ChatRelay Chat => Get<ChatRelay>();
    public Company Company => Get<Company>();
    public Competition Competition => Get<Competition>();
    public ContestRooms ContestRooms => Get<ContestRooms>();
    public Contests Contests => Get<Contests>();
    public CustomRooms CustomRooms => Get<CustomRooms>();
    public GuildDoor GuildDoor => Get<GuildDoor>();
    public Invitations Invitations => Get<Invitations>();
    public JackpotMatching JackpotMatching => Get<JackpotMatching>();
    public MatchServer MatchServer => Get<MatchServer>();
    public PieceWishes PieceWishes => Get<PieceWishes>();
    public Presence Presence => Get<Presence>();
    public Pushes Pushes => Get<Pushes>();
    public RedPackets RedPackets => Get<RedPackets>();
    public Replays Replays => Get<Replays>();
    public Rooms Rooms => Get<Rooms>();
    public RoyaleTeams RoyaleTeams => Get<RoyaleTeams>();
    public TeamMatching TeamMatching => Get<TeamMatching>();

    T Get<T>() where T : Service => (T)Array.Find(m_Services, static service => service is T)!;
}
