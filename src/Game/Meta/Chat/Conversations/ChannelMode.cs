namespace Game;

/// <summary>Which channel a view shows. <see cref="Time"/> marks a row that only separates times.</summary>
public enum ChannelMode { None = -1, Public, Private, Union, Time }

public enum ConversationType { Channel, Peer, Union }
