namespace Norvo.Core;

public sealed partial class Mvt
{
    /// <summary>A package. It derives from the form below that names the packages it needs; they are registered
    /// first.</summary>
    public abstract class Dependency
    {
        public virtual IReadOnlyCollection<Type> Dependencies
        {
            get
            {
                var form = GetType();
                while (form.BaseType != typeof(Dependency))
                    form = form.BaseType!;
                return form.GenericTypeArguments;
            }
        }

        /// <summary>Registers the services of this package.</summary>
        public abstract void Init(Builder builder);
    }

    public abstract class Dependency<T1> : Dependency;
    public abstract class Dependency<T1, T2> : Dependency;
    public abstract class Dependency<T1, T2, T3> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>
        : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, T17>
        : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, T17, T18>
        : Dependency;
    public abstract class Dependency<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, T17, T18,
        T19> : Dependency;
}
