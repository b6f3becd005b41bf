/*
 * Numbers the chat channels from Public at 0; None is -1.
 */
namespace Game;

public enum ChannelMode { None = -1, Public, Private, Union, Time }
