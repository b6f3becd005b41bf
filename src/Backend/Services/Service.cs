using System.Reflection;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Answers a family of messages. Each method with a request record as its only parameter answers that request; it returns the
/// record that belongs to it, or nothing where success is all there is to tell. A request without a method gets an empty answer
/// and a warning in the log; one that is a mere report has an empty method. Each is a transaction, and a <see cref="Refusal"/> rolls it back.
/// A method that takes a <see cref="Peer"/> and a socket record gets that record from each link that nobody has claimed.
/// </summary>
abstract class Service
{
    protected World World { get; private set; } = null!;
    protected Account Me => World.Me;

    /// <summary>Does for <see cref="Me"/> what has come due since the last look. Called before the states are told.</summary>
    public virtual void CatchUp() { }

    /// <summary>What of this family's modules wants the player's attention.</summary>
    public virtual IEnumerable<ModuleState> States() => [];

    /// <summary>What this family has to greet the player with, other than by the state of a module.</summary>
    public virtual IEnumerable<DueGreeting> Greetings() => [];

    /// <summary>Gives <see cref="Me"/>, a seasoned player's new account, what this family's screens need to look lived in.</summary>
    public virtual void AddSampleData() { }

    /// <summary>
    /// Collects for <see cref="Me"/> what they earned or paid for in this family's event and didn't take, by the same answers as the
    /// event's page. Asked after the event's week, as if in its last second: what is granted goes out in a letter. Answers the event's name.
    /// </summary>
    public virtual string CollectRest() => "";

    /// <summary>Whether this family sells these goods for real money. Those that nobody claims bring what <see cref="Packs"/> says.</summary>
    public virtual bool Sells(Game.GoodsInfo goods) => false;

    /// <summary>Refuses what can't be bought now. Asked when it is ordered, and again before the money is taken.</summary>
    public virtual void CheckOrder(Order order) { }

    /// <summary>Hands over what was paid for, which <see cref="Account.paid"/> counts already. The client hears the result, a number above 0.</summary>
    public virtual int Deliver(Order order) => Me.Deliver(order.Goods);

    /// <summary>
    /// What comes by letter to who paid for a draw or a gift, as <see cref="Account.Unused"/> counts, and hasn't come for it until now.
    /// None for goods that are handed over with the payment.
    /// </summary>
    public virtual ItemInfo[] Unclaimed(int goodsID) => [];

    /// <summary>Payments from before this time are sent by letter. Events end with their week.</summary>
    public virtual int ClaimedSince => Calendar.Week.beginDate;

    /// <summary>Called every few milliseconds, with the time since the last call, between the reading and the writing of the links.</summary>
    public virtual void Pump(double seconds) { }

    public static Service[] CreateAll(World world) =>
    [
        .. typeof(Service).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Service)) && !type.IsAbstract).Select(type =>
        {
            Service service = (Service)Activator.CreateInstance(type)!;
            service.World = world;
            return service;
        }),
    ];

    /// <summary>Who answers which type of request.</summary>
    public static Dictionary<Type, Func<object, object?>> Answers(IEnumerable<Service> services)
    {
        Dictionary<Type, Func<object, object?>> all = [];
        foreach (Service service in services)
            foreach (MethodInfo method in service.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                if (method.GetParameters() is [{ ParameterType: var request }] && Reply.TypeFor(request) != null)
                    all.Add(request, message => method.Invoke(service, BindingFlags.DoNotWrapExceptions, null, [message], null));
        return all;
    }

    /// <summary>Who takes which type of record from a new link.</summary>
    public static Dictionary<Type, Action<Peer, CmdOrRpc>> Receivers(IEnumerable<Service> services)
    {
        Dictionary<Type, Action<Peer, CmdOrRpc>> all = [];
        foreach (Service service in services)
            foreach (MethodInfo method in service.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                if (method.GetParameters() is [var link, { ParameterType: var first }] && link.ParameterType == typeof(Peer)
                    && first.IsSubclassOf(typeof(CmdOrRpc)))
                    all.Add(first, (peer, record) => method.Invoke(service, BindingFlags.DoNotWrapExceptions, null, [peer, record], null));
        return all;
    }
}
