namespace Game;

/// <summary>The lobby's home, still without its buttons.</summary>
public class LobbyHomeManager : Component
{
    static LobbyHomeManager? s_Inst;
    public static LobbyHomeManager? Inst => s_Inst.IfAlive();

    public MonthlyAwardButton? mMonthlyAwardBtn;

    protected override void OnCreated() => s_Inst = this;
}
