/*
 * Hands out loggers by name: both ForType overloads end in ForName unless overridden, so a
 * subclass has to supply only that method.
 */
using Norvo.Core.Util;

namespace Norvo.Core.JLogger;

public abstract class LoggerFactoryBase : IDisposable
{
    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    public abstract LoggerBase ForName(string name);

    public virtual LoggerBase ForType<T>() => ForType(typeof(T));

    public virtual LoggerBase ForType(Type t) => ForName(KnownTypes.NameOf(t));

    protected virtual void Dispose(bool disposing)
    {
    }
}
