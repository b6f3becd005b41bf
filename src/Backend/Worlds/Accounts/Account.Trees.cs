namespace Backend;

sealed partial class Account
{
    /// <summary>What friends did to wishing trees that have been harvested since, the latest first.</summary>
    public List<TreeVisit> treeVisits = [];
}

sealed class TreeVisit
{
    public uint roleID;
    public int type, time;
}
