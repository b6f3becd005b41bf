namespace Game;

/// <summary>A developer's own login. Its values are set on the developer's machine and never ship.</summary>
[Unused("For developers and testers, who add it by hand.")]
public class LocalLoginParam : Component
{
    public string openID = "", openKey = "", sign = "";

    /// <summary>When the signed login was, in seconds since 1970.</summary>
    public int lastLoginTimeStamp;
    public bool BindAccount;
}
